import { createStores } from '../../core/registry';
import type { Praise } from '../../models/club';
import { isMe } from '../user/isMe';
import { clubMessageRecords } from './clubMessageRecords';

interface ClubNotice {
  event_id?: string | number;
  cmd?: string;
  club_id?: string | number;
  message?: {
    type?: number | string;
    content?: {
      type?: number | string;
      message_id?: string;
      club_task_praise_diamond?: number | string;
      /** The member who liked the submission. */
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
  /** Asks the club's room to show a hint about the truth-or-dare game. */
  GameHint = 30,
}

/** Updates the stores after notices from clubs, such as about new members or likes for task answers. */
export const clubMessageService = {
  ...clubMessageRecords,

  async updateSystemMsg({ club_id, message }: ClubNotice): Promise<void> {
    const { selfStore, clubMemberListStore, clubMainscreenStore } = createStores();
    const type = Number(message?.type);
    const clubId = String(club_id ?? '');
    if (type === NoticeType.MemberJoined || type === NoticeType.MemberLeft) {
      clubMemberListStore.getClubMembersWithApi(clubId).catch(() => {}); // pages load the members again
      selfStore.fetchJoinClubList();
    }
    if (type === NoticeType.GameHint) {
      clubMainscreenStore.setShowScaleViewClubId(clubId);
      clubMainscreenStore.setShowScaleViewFlag(true);
    }
  },

  /** Changes each liked message only once: a busy hour brings dozens of likes for the same one. */
  async handlePraiseClubTaskSystemMsg(notices: ClubNotice[]): Promise<void> {
    const answers = new Map<string, { type: NoticeType; praises: Praise[] }>();
    const { selfStore, clubChatStore } = createStores();
    let ownWasLiked = false;

    for (const { event_id, cmd = 'club_system_message', message } of notices) {
      const type = Number(message?.type);
      const content = message?.content;
      const isPraise =
        type === NoticeType.TaskPraised ||
        (type === NoticeType.AdventurePraised && Number(content?.type) === 2);
      if (cmd !== 'club_system_message' || !isPraise || !content?.message_id) continue;
      const answer = answers.get(content.message_id) ?? { type, praises: [] };
      answer.praises.push({
        event: event_id,
        userId: String(content.user?.id),
        diamonds: Number(content.club_task_praise_diamond) || 0,
      });
      answers.set(content.message_id, answer);
      ownWasLiked ||= isMe(content.defriend_user_id);
    }

    for (const [messageId, { type, praises }] of answers)
      await (type === NoticeType.TaskPraised
        ? clubChatStore.updateClubTaskPraiseInfo(messageId, praises)
        : clubChatStore.updateClubAdvTaskPraiseInfo(messageId, praises));
    if (ownWasLiked) selfStore.refresh();
  },
};
