import { reaction } from 'mobx';
import { createStores } from '../../core/registry';
import { settlePayments } from '../../services/spending/journal';
// Imported to register every kind of payment, also those whose pages haven't been opened yet.
import '../../services/spending/clubs';
import '../../services/spending/credit';
import '../../services/spending/games';
import '../../services/spending/gifts';
import '../../services/spending/likes';
import '../../services/spending/orders';
import '../../services/spending/own';
import '../../services/spending/packets';
import '../../services/spending/parties';
import '../../services/spending/rewards';
import '../../services/world/worldWallService';

/** On each connection, finds out what became of payments that got no response, and tells the member. */
export function installPayments(): void {
  reaction(
    () => {
      const { appStore, selfStore } = createStores();
      return appStore.isSocketConnect ? selfStore.userInfo?.id : undefined;
    },
    (member) => {
      if (member) settlePayments();
    },
  );
}
