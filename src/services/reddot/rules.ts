import { persisted } from '../../core/persisted';
import { createStores } from '../../core/registry';
import { sameId } from '../../core/sameId';
import { arrayUtil } from '../../utils/collections';
import { isMe } from '../user/isMe';
import { giftRule } from './gifts';
import { ReddotType } from './ReddotType';
import type { Report, Rule } from './types';

export interface Kind {
  /** The field of the service's full response that has this kind of news. */
  field: string;
  /** The key under which the state is stored; `perUser` keys end in the member's id. */
  key: string;
  perUser: boolean;
  rule: Rule;
}

const seconds = (time: number) => Math.floor(time / 1000);
const isNewer = (report: Report, state: Report | null) =>
  !state || Number(state.created_at) < Number(report.created_at);
const onlyNewer: Rule = (report, { state }) => (isNewer(report, state) ? report : undefined);

/** How many entries a list has gained, and how many it has lost. */
function difference<T>(before: T[], now: T[], id: (entry: T) => unknown): [added: number, removed: number] {
  const isSame = (one: T, other: T) => String(id(one)) === String(id(other));
  const { moreArray: gone, lessArray: come } = arrayUtil.diff(before, now, isSame);
  return [come.length, gone.length];
}

/**
 * How each kind of report changes its badge. The first report of a kind is only stored, to compare later ones
 * with it: it lights no badge.
 */
export const kinds: Record<ReddotType, Kind> = {
  [ReddotType.Gift]: { field: 'gift', key: 'reddot_gift@', perUser: true, rule: giftRule },

  [ReddotType.IntroduceReward]: {
    field: 'introduce_reward',
    key: 'reddot_introduceReward@',
    perUser: true,
    rule: (report) => {
      createStores().bubbleStore.setIntroduceReward(report);
      return report;
    },
  },

  [ReddotType.MessageCenter]: {
    field: 'message_center',
    key: 'reddot_messageCenter@',
    perUser: true,
    // The first report that the app has asked for may be about a notice that has been read. One that comes
    // by itself announces a new notice, perhaps the member's first.
    rule: (report, { state, extra: wasAskedFor }) => {
      if (!isNewer(report, state)) return undefined;
      if (state || !wasAskedFor) createStores().bubbleStore.setNotificationNum();
      return report;
    },
  },

  [ReddotType.NewParty]: {
    field: 'new_party',
    key: 'reddot_newParty@',
    perUser: true,
    rule: (report, { state, time }) => {
      const { bubbleStore } = createStores();
      if (!state) persisted.partiesSeen.trySet(seconds(time));
      if (!isNewer(report, state)) return undefined;
      const list = report.list.filter((party: Report) => !isMe(party.user_id));
      if (state)
        bubbleStore.setNewPartyNum(...difference(state.list ?? [], list, (party: Report) => party.id));
      return { ...report, list };
    },
  },

  [ReddotType.NewClub]: {
    field: 'new_club',
    key: 'reddot_newClub',
    perUser: true,
    rule: (report, { state, time }) => {
      const { bubbleStore } = createStores();
      if (!state) persisted.clubsSeen.trySet(seconds(time));
      if (state && sameId(state.club_id, report.club_id)) return undefined;
      if (state)
        bubbleStore.notifyNewClubChange(report, Number(report.created_at) < Number(state.created_at));
      return report;
    },
  },

  [ReddotType.RankingChampion]: {
    field: 'ranking_champion',
    key: 'reddot_rankingChampion',
    perUser: false,
    rule: onlyNewer,
  },

  [ReddotType.NewWorldMoment]: {
    field: 'new_world_moment',
    key: 'reddot_newWolrdMoment',
    perUser: false,
    rule: (report, { state }) => {
      const { selfStore, bubbleStore, worldWallStore } = createStores();
      if (!selfStore.isApproved() || !isNewer(report, state)) return undefined;
      const author = String(report.user?.id);
      if (state && !sameId(state.id, report.id) && !isMe(author)) {
        bubbleStore.replaceLastWorldWallAvatarAndUserId(author, report.user.avatar);
        worldWallStore.setNewLabel(true);
        worldWallStore.cacheWorldWallImages(0);
      }
      return report;
    },
  },

  [ReddotType.CharismaticStar]: {
    field: 'charismatic_star',
    key: 'reddot_charismaticStar',
    perUser: false,
    rule: onlyNewer,
  },

  [ReddotType.GuessSwitchs]: {
    field: 'guess_switchs',
    key: 'reddot_guessSwitchs',
    perUser: false,
    rule: (report) => report,
  },

  [ReddotType.WorldCompetition]: {
    field: 'world_competition',
    key: 'reddot_worldCompetition@',
    perUser: true,
    // A partial report on a competition has only the changes, and is ignored until a whole one has come.
    rule: (report, { state, time, extra: whole }) => {
      if (!whole && !state) return undefined;
      const changes = whole
        ? { master: null, ...report } // without a `master`, nobody leads the competition
        : { ...report, created_at: Math.floor(time / 1000) };
      // The broadcast about a new competition lacks the member's own status, which is 0 until she enters.
      const isNew = !!whole && !sameId(report.id, state?.id);
      const next = { ...state, ...(isNew && { my_submit_status: 0 }), ...changes };
      createStores().worldActivityStore.setCompetition(next);
      return next;
    },
  },

  [ReddotType.GuessGetDiamond]: {
    field: 'guess_getdiamond',
    key: 'reddot_guessGetDiamond',
    perUser: false,
    rule: (report) => {
      createStores().appStore.setAnimalGameDiamond(report.diamond);
      return report;
    },
  },

  [ReddotType.GiveVipCard]: {
    field: 'give_vip_card',
    key: 'reddot_giveVipCard@',
    perUser: true,
    rule: (report, { state }) => {
      const change = difference(state?.list ?? [], report.list, (card) => card);
      if (state) createStores().bubbleStore.notifyGiveVipCardChange(...change);
      return report;
    },
  },

  [ReddotType.Lifestyle]: {
    field: 'lifestyle',
    key: 'reddot_lifestyle@',
    perUser: true,
    rule: (report, { state }) => {
      if (state && !sameId(state.id, report.id)) {
        const older = Number(report.created_at) < Number(state.created_at);
        createStores().bubbleStore.notifyLifestyleChange(report, older);
      }
      return report;
    },
  },
};
