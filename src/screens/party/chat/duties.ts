import { partyApi } from '../../../api/partyApi';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PartyStatus } from '../../../models/party';
import { confirm, dialogOf } from '../../../services/overlay/dialogOf';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';
import { partyStates } from '../refusals';

export type Duty = 'sign' | 'sendPartyPacket' | 'partyEnd' | 'partyDetail';

/** The actions of guests and owner during a party, such as checking in. */
export function partyDuties(partyId: string): Record<Duty, () => Promise<void>> {
  const { partyChatStore: store, appStore } = createStores();

  const refusals: Refusals = {
    'Party Status Wrong': 'partyIsOver',
    'U R Not Member': 'leftThisParty',
    'Has Sent': () => store.setPacketFlagSended(partyId),
    'User Number Limit': 'partyNoMember',
  };
  const endRefusals: Refusals = {
    ...partyStates,
    'Party Status 5'() {
      ui.toast(translate('partyIsOver'));
      store.setPartyStatus(partyId, PartyStatus.Ended);
    },
    'U R Not Party Owner': 'hostOnly',
    'Packet Unissued': 'hongbaoUnissued',
  };

  async function ask(call: () => Promise<unknown>, rows: Refusals): Promise<void> {
    if (!appStore.isConnect) return ui.toast(translate('outTimeContent'));
    try {
      await underLateLoading(call);
    } catch (failure) {
      tellRefusal(failure, rows, 'outTimeContent');
    }
  }

  return {
    async sign() {
      await ask(async () => {
        await partyApi.signup({ party_id: partyId });
        await store.signIn(partyId);
      }, refusals);
    },

    async sendPartyPacket() {
      const { type } = await ui.ask({
        ...dialogOf('sendPartyPacketTitle', 'sendPartyPacketContent', 'sendPartyPacketBtn', 'cancel'),
        type: 5,
        withoutCloseBtn: true,
      });
      if (type !== 'confirm') return;
      await ask(async () => {
        await partyApi.sendPartyPacket({ party_id: partyId });
        await store.setPacketFlagSended(partyId);
      }, refusals);
    },

    /** Ends the party. The system message that follows updates the party's state on the phone. */
    async partyEnd() {
      if (await confirm('endPartyTitle', 'endPartyContent', 'confirm'))
        await ask(() => partyApi.closeParty(partyId), endRefusals);
    },

    partyDetail: async () => ui.open('PartyDetailScreen', { partyId }),
  };
}
