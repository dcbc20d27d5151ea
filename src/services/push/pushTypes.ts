import { animalsGameApi } from '../../api/animalsGameApi';
import { clubApi } from '../../api/clubApi';
import { competitionApi } from '../../api/competitionApi';
import { partyApi } from '../../api/partyApi';
import { userApi } from '../../api/userApi';
import { worldQuestionApi } from '../../api/worldQuestionApi';
import { Flag } from '../../core/enums';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import type { ResetParams } from '../../core/ui';
import { underLateLoading } from '../overlay/underLoading';

/** The details that came with a push; any of them may be missing. */
type Content = Record<string, string | undefined>;

/** The page that a push opens, and its parameters. */
type Goal = {
  [Type in NavigationType]: { to: Type; params?: (detail: string) => ResetParams<Type> | undefined };
}[NavigationType];

/** Pages with a list, which need no parameters. */
type List =
  | NavigationType.Home
  | NavigationType.Message
  | NavigationType.Club
  | NavigationType.Discover
  | NavigationType.PartyTabScreen
  | NavigationType.WorldChat;

type Row = Goal & {
  types: number[];
  /** Requests the subject of the push. If that no longer exists, `list` opens instead. */
  ask?: (detail: string) => Promise<unknown>;
  list?: List;
  /** A detail without which the push opens nothing. */
  needs?: string;
  /** Runs before the page opens. Resolves with false if this member has no access: `list` opens instead. */
  first?: (detail: string) => unknown;
};

const upTo = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);
const chats = () => createStores().renderStore.setChatIndex(0);
const friends = () => createStores().renderStore.setChatIndex(1);
const parties = (index: number) => () => createStores().renderStore.setPartyTabIndex(index);
const userPage = (userID: string) => ({ userID });
const ownClub = (id: string) => createStores().selfStore.getClubInfoAndType(id);

async function isInClub(id: string): Promise<boolean> {
  await underLateLoading(() => createStores().selfStore.waitForClubs()).catch(() => {});
  return ownClub(id) !== undefined;
}

/** The page for each type of push. Types that are missing here open nothing. */
const rows: Row[] = [
  { types: [1, 15, 17, 60], to: NavigationType.Home },
  { types: [3, 4, 5], first: friends, to: NavigationType.FriendRequestListScreen },
  {
    types: [
      6, 7, 8, 9, 43, 62, 64, 69, 70, 71, 72, 75, 83, 85, 89, 90, 91, 92, 94, 95, 96, 102, 103, 104, 119, 120,
    ],
    first: chats,
    to: NavigationType.Message,
  },
  {
    types: [10],
    needs: 'id',
    first: (id) =>
      void createStores()
        .selfStore.localMergeFriendList(id, Flag.no)
        .catch(() => {}), // a socket event adds the friend, too
    to: NavigationType.HomePage,
    params: userPage,
    ask: userApi.getBaseUserInfo,
    list: NavigationType.Message,
  },
  {
    types: [11, 12],
    needs: 'id',
    to: NavigationType.HomePage,
    params: userPage,
    ask: userApi.getBaseUserInfo,
    list: NavigationType.Home,
  },
  { types: [13, 14], to: NavigationType.EditProfileScreen },
  { types: [16], to: NavigationType.RankTab },
  { types: [18, 19], to: NavigationType.NotificationListScreen },
  {
    types: [...upTo(22, 32), 44, ...upTo(48, 56), 76, 115, 117, 118, ...upTo(121, 124), 127],
    to: NavigationType.Club,
  },
  { types: [...upTo(33, 37), 41], to: NavigationType.InvitePrize },
  { types: [38, 63], to: NavigationType.Profile },
  { types: [39, 40], to: NavigationType.ClubmessageScreen },
  { types: [46], to: NavigationType.GetAlipayScreen },
  { types: [47], to: NavigationType.UserIdentifyScreen },
  { types: [66, 137], to: NavigationType.Discover },
  {
    types: [67, 68],
    needs: 'submit_id',
    to: NavigationType.DiscoverAndActivityDetailScreen,
    params: (submit_id) => ({ submit_id }),
    ask: (id) => competitionApi.getSingleCompUserInfo(id, 'info', 0, 1),
    list: NavigationType.Discover,
  },
  { types: [74, 105], to: NavigationType.WorldChat },
  {
    types: [80],
    needs: 'party_id',
    to: NavigationType.PartyDetailScreen,
    params: (partyId) => ({ partyId }),
    ask: partyApi.getPartyDetail,
    list: NavigationType.PartyTabScreen,
  },
  { types: [81, 82, 87, 88], first: parties(0), to: NavigationType.PartyTabScreen },
  { types: [84], first: parties(1), to: NavigationType.PartyTabScreen },
  {
    types: [97, 98],
    needs: 'id',
    to: NavigationType.AnimalsGameDailyScreen,
    params: (id) => ({ id }),
    ask: (id) => animalsGameApi.getGuessDaily(0, 1, id),
    list: NavigationType.Discover,
  },
  {
    types: [106],
    needs: 'publisher_id',
    to: NavigationType.ChatMain,
    params: (userId) => ({ userId }),
    ask: userApi.getBaseUserInfo,
    list: NavigationType.Message,
  },
  {
    types: [107],
    needs: 'questionnaire_id',
    to: NavigationType.WorldQuestionResultScreen,
    params: (questionnaireId) => ({ questionnaireId }),
    ask: worldQuestionApi.getQuestionRecord,
    list: NavigationType.WorldChat,
  },
  { types: [108], to: NavigationType.MyPacketListScreen },
  {
    types: [111],
    needs: 'inviter_id',
    to: NavigationType.InviterDetailScreen,
    params: (inviter_id) => ({ inviter_id }),
  },
  {
    types: [112, 113],
    needs: 'club_id',
    first: isInClub,
    to: NavigationType.ClubMainScreen,
    params: ownClub,
    ask: clubApi.getClubInfo,
    list: NavigationType.Club,
  },
  { types: [114], needs: 'packet_id', to: NavigationType.Club },
];

function detailsOf(extraContent: string | null): Content {
  try {
    const content = JSON.parse(extraContent ?? '{}');
    return typeof content === 'object' && content ? content : {};
  } catch {
    return {};
  }
}

/** Resolves to the page for a push, or `undefined`. */
export async function destination(type: number, extraContent: string | null) {
  const row = rows.find(({ types }) => types.includes(type));
  if (!row) return undefined;
  const detail = row.needs ? detailsOf(extraContent)[row.needs] : '';
  if (row.needs && !detail) return undefined;
  const { ask, list } = row;
  if ((await row.first?.(String(detail))) === false) return list && { to: list, detail, ask, list };
  return { to: row.to, params: row.params?.(String(detail)), detail, ask, list };
}
