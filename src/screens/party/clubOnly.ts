import { clubApi } from '../../api/clubApi';
import { createStores } from '../../core/registry';
import { pageInFront, tellFrom, ui } from '../../core/ui';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { type PartyDetail, PartyType } from '../../models/party';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLateLoading } from '../../services/overlay/underLoading';

type ClubParty = Pick<PartyDetail, 'type' | 'club_id'>;

/** Names the club whose members alone may come to a party. */
export async function tellClubOnly({ club_id }: ClubParty): Promise<void> {
  const isHere = pageInFront();
  const club = club_id && (await underLateLoading(() => clubApi.getClubInfo(club_id)).catch(() => undefined));
  if (!club) return ui.toast(translate('onlyClub'));
  const text = format(translate('clubEventFor'), { name: club.name });
  await tellFrom(isHere, () => ui.ask(dialogOf('onlyClub', { text }, 'iKnow')));
}

/**
 * Whether the member may sign up for a party. If it is for another club, she is told so before she fills in the
 * form: members of any club can be invited.
 */
export async function isOpenToMe(party: ClubParty): Promise<boolean> {
  const { selfStore } = createStores();
  const { club_id } = party;
  const isInClub = () => selfStore.isMyClubOrJoinClub(String(club_id));
  if (party.type !== PartyType.club || !club_id || isInClub()) return true;
  // She may have joined the club on another phone. If that can't be found out, the service decides.
  const isKnown = await underLateLoading(() => selfStore._fetchJoinClubList()).then(Boolean, () => false);
  if (!isKnown || isInClub()) return true;
  await tellClubOnly(party);
  return false;
}
