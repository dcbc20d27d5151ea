import { observable } from 'mobx';
import { partyApi } from '../../api/partyApi';
import { Flag } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { eventConfig } from '../../core/eventConfig';
import { kept } from '../../core/kept';
import { observed } from '../../core/observed';
import { partyChatInfoDao, unReadApplyNumOf } from '../../db/partyChatInfoDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatType } from '../../models/chat/enums';
import { PacketFlag, PartyMemberType, PartyStatus, SigninFlag } from '../../models/party/enums';
import type { ListedParty, PartyChatInfoDto } from '../../models/party/PartyChatInfo';
import { partyNews } from '../../models/party/partyNews';
import { sameId } from '../../utils/sameId';
import { upToDate } from '../../utils/upToDate';
import { ListedChatStore } from '../chat/ListedChatStore';

/** In these a party's chat has no header any more. */
const closed = [PartyStatus.Canceled, PartyStatus.Rejected, PartyStatus.Ended];

/** The party group chats, and what is known of each party that the member belongs to. */
export class PartyChatStore extends ListedChatStore {
  partyChatInfoList: PartyChatInfoDto[] = [];
  /** Applications to all of the member's parties that the member has not looked at. */
  sumUnReadApplyNum = 0;
  /** The header above the open party's messages, in layout units. */
  topItemBoxheight = 0;
  /** Who leads a party. */
  readonly partyAdministrators = observable.map<string, { owner_id: string; secretary_id: string }>(
    {},
    { deep: false },
  );

  constructor() {
    super(ChatType.Party);
    observed(this, 'setInfos', 'setTopItemHeight', 'insertPartyAdministrators');
  }

  private held = () => [this.partyChatInfoList];

  private setInfos(list: PartyChatInfoDto[], sumUnReadApplyNum = this.sumUnReadApplyNum): void {
    this.partyChatInfoList = list;
    this.sumUnReadApplyNum = sumUnReadApplyNum;
  }

  getPartyChatInfo(id: string): PartyChatInfoDto | undefined {
    return this.partyChatInfoList.find((party) => party.id === String(id));
  }

  get currentPartyChatInfo(): PartyChatInfoDto | undefined {
    return this.message && this.getPartyChatInfo(this.message.target);
  }

  setTopItemHeight(height: number): void {
    const party = this.currentPartyChatInfo;
    this.topItemBoxheight = party && !closed.includes(party.status) ? height : 0;
  }

  // ── Loading ───────────────────────────────────────────────────────────────────────────────────────────────

  /** With `useCache`, a list that this phone has had once serves: events have kept it right since. */
  async initPartyChatInfo(useCache = false): Promise<PartyChatInfoDto[]> {
    const owner = this.userInfo!.id;
    const known = useCache ? await kept.parties.get() : undefined;
    const list = known?.list ?? (await this.fetchParties(owner));
    for (const { id, owner_id = '', assistant_id = '' } of list)
      this.insertPartyAdministrators(id, owner_id, assistant_id);
    const parties = await upToDate(() => partyChatInfoDao.queryByOwner(owner), this.held);
    await this.meet(parties, unReadApplyNumOf(parties));
    return this.partyChatInfoList;
  }

  /** What was said before they were known gets its row in the list. */
  private async meet(parties: PartyChatInfoDto[], sumUnReadApplyNum?: number): Promise<void> {
    this.setInfos(parties, sumUnReadApplyNum);
    const chats = parties.map(({ owner, id }) => ({ owner, target: id, type: this.chatType }));
    await privateChatHistoryDao.countUnlisted(chats, (sql, said) => this.countHandle(sql, said, true));
    this.listHandle();
  }

  private async fetchParties(owner: string): Promise<ListedParty[]> {
    await kept.parties.forget(); // while there is none, every start asks anew
    const answer = await upToDate(partyApi.getPartyChatList, this.held);
    const rows = answer.list.map((party) => ({ ...party, owner, id: String(party.id), unReadApplyNum: 0 }));
    await partyChatInfoDao.merge(rows);
    await kept.parties.note(answer);
    return answer.list;
  }

  // ── Changes ───────────────────────────────────────────────────────────────────────────────────────────────

  /** Stores what has changed of a party and tells whoever shows it. What isn't told stays. */
  private async change(id: string, fields: Partial<PartyChatInfoDto>): Promise<void> {
    const told = Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null));
    this.showChange(id, told);
    const owner = this.userInfo?.id;
    if (owner && Object.keys(told).length) await partyChatInfoDao.change(owner, id, told);
  }

  /** The list is a new one even if it lacks the party: one that is on its way may hold it as it was. */
  private showChange(id: string, fields: Partial<PartyChatInfoDto>, sumUnReadApplyNum?: number): void {
    const list = this.partyChatInfoList.map((party) =>
      sameId(party.id, id) ? { ...party, ...fields } : party,
    );
    this.setInfos(list, sumUnReadApplyNum);
    eventConfig.emitPartyChangedEvent(id);
  }

  signIn = (id: string) => this.change(id, { signin_flag: SigninFlag.Signed });
  setPartyStatus = (id: string, status: PartyStatus) => this.change(id, { status });
  setPacketFlagSended = (id: string) => this.change(id, { packet_flag: PacketFlag.Sended });
  setFlagTop = (id: string, flag_top: Flag) => this.change(id, { flag_top });
  setFlagNoDisturb = (id: string, flag_no_disturb: Flag) => this.change(id, { flag_no_disturb });
  kickout = (id: string) => this.change(id, { isKickout: Flag.yes, signin_flag: SigninFlag.NoSign });

  onPartyChanged(party: Partial<PartyChatInfoDto>): Promise<void> {
    const { name, appoint_time, join_num, status, packet_flag, head_pic_url, small_pic_url } = party;
    const fields = { name, appoint_time, join_num, status, packet_flag, head_pic_url, small_pic_url };
    return this.change(String(party.id), fields);
  }

  /** Notices in the chat tell of the party too; the first one of a new party makes it known. */
  private async follow(chat: Chat): Promise<void> {
    const news = partyNews(chat);
    if (!news) return;
    const { owner, target: id } = chat;
    if (this.getPartyChatInfo(id) || !news.name) return this.change(id, news);
    const [party] = await partyChatInfoDao.merge([
      { ...news, owner, id, unReadApplyNum: 0 } as PartyChatInfoDto,
    ]);
    if (party) await this.meet([...this.partyChatInfoList, party]);
    eventConfig.emitPartyChangedEvent(id);
    await kept.parties.forget(); // the next start asks who leads it
  }

  // ── Applications ──────────────────────────────────────────────────────────────────────────────────────────

  async setUnReadApplyNum(id: string, n: number, event?: string | number): Promise<void> {
    if (!this.getPartyChatInfo(id)) await this.initPartyChatInfo();
    await this.showApplyNum(await partyChatInfoDao.updateUnReadApplyNum(this.userInfo!.id, id, n, event));
  }

  /** Only the count is new in the row that was read: the party may have changed meanwhile. */
  private async showApplyNum(stored: PartyChatInfoDto | undefined): Promise<void> {
    if (!stored) return;
    const { id, owner, unReadApplyNum } = stored;
    const sum = await partyChatInfoDao.querySumUnReadApplyNumByOwner(owner);
    this.showChange(id, { unReadApplyNum }, sum);
  }

  /** The member looks at them. */
  async clearUnReadApplyNum(id: string): Promise<void> {
    await this.showApplyNum(await partyChatInfoDao.clearUnReadApplyNum(this.userInfo!.id, id));
  }

  // ── Who leads a party ─────────────────────────────────────────────────────────────────────────────────────

  insertPartyAdministrators(id: string, owner: string, secretary: string): void {
    const leaders = { owner_id: String(owner), secretary_id: String(secretary ?? '') };
    this.partyAdministrators.set(String(id), leaders);
  }

  getPartyMemberType(id: string, userId: string): PartyMemberType {
    const leaders = this.partyAdministrators.get(String(id));
    if (sameId(leaders?.owner_id, userId)) return PartyMemberType.Owner;
    return sameId(leaders?.secretary_id, userId) ? PartyMemberType.Secretary : PartyMemberType.Normal;
  }

  // ── What the base tells ───────────────────────────────────────────────────────────────────────────────────

  /** The party comes first: without it the list has no row for its messages. */
  protected override async prepareHandle(chats: Chat[]): Promise<Chat[]> {
    for (const chat of chats)
      await this.follow(chat).catch((failure) => logError('party chat error:', failure));
    return chats;
  }
}
