import { clubApi } from '../../api/clubApi';
import type { Balance } from '../../api/types';
import { Flag, isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { ClubInfo } from '../../models/club';
import { priceToday } from '../wallet/amounts';
import { payable } from './payable';

/** The price of a club's new name in diamonds: 0 if the service grants it for free. */
export async function priceOfName(clubId: string): Promise<number | undefined> {
  const isFree = await clubApi.preUpdateClubInfo(clubId, 'name').then(
    ({ flag }) => isYes(flag),
    () => false,
  );
  return isFree ? 0 : priceToday('change_club_name_diamond');
}

/** A club's name for a sentence. The list of clubs may not have loaded yet when the app has just started. */
export async function clubNameOf(clubId: string): Promise<string> {
  const known = createStores().selfStore.getClubInfoAndType(clubId)?.club.clubName;
  return known || (await clubApi.getClubInfo(clubId).catch(() => undefined))?.name || translate('thisClub');
}

type Draft = Parameters<typeof clubApi.createClub>[0];

export const newClub = payable<Draft, ClubInfo>({
  kind: 'newClub',
  subject: ({ name }) => name,
  name: ({ name }) => format(translate('theClub'), { name }),
  send: clubApi.createClub,
  requiredFields: ['id'],
  async priceNow() {
    const [, ownClubs] = await createStores().selfStore._fetchJoinClubList();
    return ownClubs.length ? priceToday('open_multiple_club_diamond') : 0;
  },
  async find({ name }) {
    const { selfStore } = createStores();
    await selfStore._fetchJoinClubList();
    const found = selfStore.createClubList.find((club) => club.name === name);
    return found ? { found } : 'no';
  },
});

export const superClub = payable<{ clubId: string }, Balance>({
  kind: 'superClub',
  subject: ({ clubId }) => clubId,
  name: async ({ clubId }) => format(translate('theSuperClub'), { name: await clubNameOf(clubId) }),
  clubId: ({ clubId }) => clubId,
  send: ({ clubId }) => clubApi.updateSuperClub(clubId),
  requiredFields: ['remain_diamond'],
  find: async ({ clubId }) => (isYes((await clubApi.getClubInfo(clubId)).flag_super_club) ? 'yes' : 'no'),
  async paid({ clubId }) {
    const { selfStore, clubInfoStore } = createStores();
    await selfStore.changeClubSuper(clubId, Flag.yes);
    await selfStore.changeClubNeedVideo(clubId, Flag.yes);
    clubInfoStore.setVideoApplySwitch(clubId, Flag.yes);
  },
});

/** A new name for a club. The first one is free. */
export const clubName = payable<{ clubId: string; name: string }, object>({
  kind: 'clubName',
  subject: ({ clubId, name }) => `${clubId} ${name}`,
  name: ({ name }) => format(translate('theClubName'), { name }),
  clubId: ({ clubId }) => clubId,
  send: ({ clubId, name }) => clubApi.renameClub(clubId, name),
  requiredFields: [],
  next: 'nameNext',
  priceNow: ({ clubId }) => priceOfName(clubId),
  find: async ({ clubId, name }) => ((await clubApi.getClubInfo(clubId)).name === name ? 'yes' : 'no'),
  paid: ({ clubId, name }) => createStores().clubInfoStore.setClubName(clubId, name),
});
