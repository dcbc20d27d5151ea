import { partyApi } from '../../../api/partyApi';
import type { ScreenHandle } from '../../../components/screen/useScreen';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { PartyDetail } from '../../../models/party';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { confirmIrreversible } from '../confirmIrreversible';
import { partyStates } from '../refusals';
import { MakeUpPacketModal } from './MakeUpPacketModal';
import { paysForParty } from './rights';

/** Cancels a party, and offers the owner to send its guests a red packet. */
export async function cancelParty(party: PartyDetail, screen: ScreenHandle): Promise<void> {
  const { selfStore, renderStore } = createStores();
  // The warning says who gets the reward back: for a party of a club, that depends on who owns the club.
  if (party.club_id) await underLateLoading(() => selfStore.waitForClubs()).catch(() => {});
  if (!screen.isFront()) return;
  const isOwnReward = paysForParty(party, selfStore.userInfo?.id);
  const warning = isOwnReward ? 'cancelPartyWarning' : 'cancelClubPartyWarning';
  if (!(await confirmIrreversible('cancelParty', warning, 'callOff', 'confirmCancel'))) return;
  try {
    await underLateLoading(() => partyApi.cancelParty(party.id));
  } catch (failure) {
    tellRefusal(failure, partyStates);
    return;
  }
  selfStore.refresh(); // updates the balance, without waiting for it
  renderStore.setPartyTabIndex(1);
  if (!screen.isFront()) ui.toast(translate('partyIsCancel'), 'success');
  else if (party.join_num > 0)
    await screen.open((close) => <MakeUpPacketModal party={party} close={close} />, {
      kind: 'pop',
      backdrop: 0.8,
    });
  screen.close();
}
