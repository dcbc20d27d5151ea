import { createStores } from '../../core/registry';
import { clubMessageRecords } from './clubMessageRecords';

interface ClubNotice {
  cmd?: string;
  club_id?: string | number;
  message?: {
    type?: number | string;
    content?: {
      type?: number | string;
      message_id?: string;
      club_task_praise_diamond?: number | string;
      /** Who likes it. */
      user?: { id: string | number };
      defriend_user_id?: string | number;
    };
  };
}

enum NoticeType {
  MemberJoined = 7,
  MemberLeft = 8,
  TaskPraised = 19,
  AdventurePraised = 26,
  /** The room leads its members to the truth-or-dare game. */
  GameHint = 30,
}

interface Praise {
  type: NoticeType;
  diamonds: number;
  users: { userId: string; num: number }[];
}

/** What club notices change beside the chat: the member lists, and the likes on task answers. */
export const clubMessageService = {
  ...clubMessageRecords,

  async updateSystemMsg({ club_id, message }: ClubNotice): Promise<void> {
    const { selfStore, clubMemberListStore, clubMainscreenStore } = createStores();
    const type = Number(message?.type);
    const clubId = String(club_id ?? '');
    if (type === NoticeType.MemberJoined || type === NoticeType.MemberLeft) {
      clubMemberListStore.getClubMembersWithApi(clubId).catch(() => {}); // pages ask again
      selfStore.fetchJoinClubList();
    }
    if (type === NoticeType.GameHint) {
      clubMainscreenStore.setShowScaleViewClubId(clubId);
      clubMainscreenStore.setShowScaleViewFlag(true);
    }
  },

  /** Adds up the likes of one message first: a busy hour brings dozens for the same answer. */
  async handlePraiseClubTaskSystemMsg(notices: ClubNotice[]): Promise<void> {
    const praises = new Map<string, Praise>();
    const { selfStore, clubChatStore } = createStores();
    let ownWasLiked = false;

    for (const { cmd = 'club_system_message', message } of notices) {
      const type = Number(message?.type);
      const content = message?.content;
      const isPraise =
        type === NoticeType.TaskPraised ||
        (type === NoticeType.AdventurePraised && Number(content?.type) === 2);
      if (cmd !== 'club_system_message' || !isPraise || !content?.message_id) continue;
      const praise = praises.get(content.message_id) ?? { type, diamonds: 0, users: [] };
      praise.diamonds += Number(content.club_task_praise_diamond) || 0;
      praise.users.push({ userId: String(content.user?.id), num: 1 });
      praises.set(content.message_id, praise);
      ownWasLiked ||= String(content.defriend_user_id) === selfStore.userInfo?.id;
    }

    for (const [messageId, { type, diamonds, users }] of praises)
      await (type === NoticeType.TaskPraised
        ? clubChatStore.updateClubTaskPraiseInfo(messageId, diamonds, users)
        : clubChatStore.updateClubAdvTaskPraiseInfo(messageId, diamonds, users));
    if (ownWasLiked) selfStore.takeBalance();
  },
};
