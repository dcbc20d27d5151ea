import { clubApi } from '../../api/clubApi';
import type { Id } from '../../api/types';
import { userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { sameId } from '../../core/sameId';
import { clubMessageCenterDao as table } from '../../db/clubMessageCenterDao';
import { type ClubMsg, ClubMsgType } from '../../models/club';
import { TimeUtils } from '../../utils/time/TimeUtils';

interface Member {
  id: Id;
  nickname: string;
  avatar: string;
  vip: number;
}

interface Reply {
  data: { from: Id; msg: { club_msg_id: Id; content: string } };
  /** The texts of several replies that were missed. */
  contentlist?: string[];
}

const pageSize = 10;
const separator = '~!~';
const lineOf = (name: string, text: string) => `${name} : ${text}`;
const self = () => createStores().selfStore.userInfo!.id;

/** The page of the club message centre that the store shows. */
const shown = resetAtSignOut({ page: 1 });

/** The columns of a club message's record that describe the other member. */
const sideOf = ({ id, nickname, avatar, vip }: Member) => ({
  msguserid: String(id),
  username: nickname,
  userhead: avatar,
  uservip: vip,
});

async function reloadPage(): Promise<void> {
  clubMessageRecords.updateclubMsgStore(await clubMessageRecords.getUserClubMessage(shown.page));
}

/** Stores an invitation or application for a club, and loads the reason that its sender has given. */
async function addAnnounced(id: Id, clubid: Id, other: Member, content: (reason: string) => string) {
  const { reason, status, type } = await clubApi.getClubMsg(id);
  const entry = { id: String(id), clubid: String(clubid), status, type, read_status: 0 };
  await clubMessageRecords.addClubMessage({ ...entry, ...sideOf(other), content: content(reason || '') });
}

/** Adds a reply together with the invitation or application that it answers, which this phone lacks. */
async function addReplied(id: string, from: Id, texts: string[]): Promise<void> {
  const [sender, { club, status, type, user_id }] = await Promise.all([
    userApi.getUserInfo(from),
    clubApi.getClubMsg(id),
  ]);
  const isApplicant = sameId(user_id, from);
  const kinds: Record<number, ClubMsgType | undefined> = isApplicant
    ? { [ClubMsgType.ApplyOther]: ClubMsgType.InviteOther }
    : { [ClubMsgType.OtherApply]: ClubMsgType.OtherInvite };
  await clubMessageRecords.addClubMessage({
    id,
    ...sideOf({ ...sender, id: from } as Member),
    content: texts.map((text) => separator + lineOf(sender.nickname, text)).join(''),
    clubid: String(club?.id ?? -1),
    read_status: 0,
    status,
    type: kinds[type] ?? type,
  });
}

/** The stored entries of the club message centre, and the store that shows a page of them. */
export const clubMessageRecords = {
  updateclubMsgStore: (entries: ClubMsg[]) => createStores().clubMessageStore.updateClubMsgs(entries),
  emptyMsgAction: () => createStores().clubMessageStore.emptyClubMsgs(),

  getUserClubMessage(page: number): Promise<ClubMsg[]> {
    shown.page = page;
    return table.getClubMessagePage(self(), page, pageSize);
  },
  getClubMessagePageOfPage: (offset: number) => table.getClubMessagePageOfPage(self(), offset, pageSize),

  async addClubMessage(entry: Omit<ClubMsg, 'userid' | 'update_time'>): Promise<void> {
    await table.addClubMessage({ ...entry, userid: self(), update_time: TimeUtils.now() });
    createStores().bubbleStore.addMessageCenterNum(1);
    await reloadPage();
  },

  deleteMsg: () => table.deleteMsg(self()),
  async deleteMsgOne(id: Id): Promise<void> {
    await table.deleteMsgOne(String(id));
    await reloadPage();
  },
  async updateMsgcontent(id: Id, content: string): Promise<true> {
    await table.updateMsgContent(String(id), content);
    await reloadPage();
    return true;
  },
  async updateMsgStatus(id: Id, status: number): Promise<void> {
    await table.updateMsgStatus(String(id), status);
    await reloadPage();
  },
  async emptyMsg(): Promise<void> {
    await clubMessageRecords.deleteMsg();
    clubMessageRecords.emptyMsgAction();
  },
  setRead_statusTo1: () => table.setRead_statusTo1(),

  recevied_invite_into_club: (event: { msg: { id: Id }; club: { id: Id; owner: Member } }) =>
    addAnnounced(event.msg.id, event.club.id, event.club.owner, (reason) => reason),
  userApplyJoinMineClue: (event: { msg: { id: Id }; club: { id: Id }; applicant: Member }) =>
    addAnnounced(event.msg.id, event.club.id, event.applicant, (reason) =>
      lineOf(event.applicant.nickname, reason),
    ),

  /**
   * Adds a reply to the invitation or application that it answers. `batch`: the reply came while the member
   * was offline, and the badge has counted it already.
   */
  async replyMsg(reply: Reply | string, batch = false): Promise<void> {
    const { data, contentlist }: Reply = typeof reply === 'string' ? JSON.parse(reply) : reply;
    const id = String(data.msg.club_msg_id);
    const texts = (batch && contentlist) || [data.msg.content];
    const { bubbleStore } = createStores();
    const known = await table.getClubMessagePageOne(id);
    if (known) {
      const added = texts.map((text) => separator + lineOf(known.username, text));
      await clubMessageRecords.updateMsgcontent(id, known.content + added.join(''));
      if (!batch) bubbleStore.addMessageCenterNum(1);
      return;
    }
    if (batch) bubbleStore.addMessageCenterNum(-1);
    await addReplied(id, data.from, texts);
  },
};
