import { observable } from 'mobx';
import { partyApi } from '../../api/partyApi';
import { Flag } from '../../core/enums';
import { logError } from '../../core/errorLog';
import { eventConfig } from '../../core/eventConfig';
import { observed } from '../../core/observed';
import { persisted } from '../../core/persisted';
import { sameId } from '../../core/sameId';
import { partyChatInfoDao, unReadApplyNumOf } from '../../db/partyChatInfoDao';
import { privateChatHistoryDao } from '../../db/privateChatHistoryDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatType } from '../../models/chat/enums';
import { PacketFlag, PartyMemberType, type PartyStatus, SigninFlag } from '../../models/party/enums';
import type { ListedParty, PartyChatInfoDto } from '../../models/party/PartyChatInfo';
import { partyNews } from '../../models/party/partyNews';
import { repeatIfChanged } from '../../utils/repeatIfChanged';
import { ListedChatStore } from '../chat/ListedChatStore';

/** The group chats of parties, and the records of the parties that the member belongs to. */
export class PartyChatStore extends ListedChatStore {
  partyChatInfoList: PartyChatInfoDto[] = [];
  /** How many applications to her parties the member has not looked at. */
  sumUnReadApplyNum = 0;
  /** The owner and the secretary of each party, by its id. */
  readonly partyAdministrators = observable.map<string, { owner_id: string; secretary_id: string }>(
    {},
    { deep: false },
  );

  constructor() {
    super(ChatType.Party);
    observed(this, 'setInfos', 'insertPartyAdministrators');
  }

  private current = () => [this.partyChatInfoList];

  private setInfos(list: PartyChatInfoDto[], sumUnReadApplyNum = this.sumUnReadApplyNum): void {
    this.partyChatInfoList = list;
    this.sumUnReadApplyNum = sumUnReadApplyNum;
  }

  getPartyChatInfo(id: string): PartyChatInfoDto | undefined {
    return this.partyChatInfoList.find((party) => party.id === String(id));
  }

  // ── Loading ───────────────────────────────────────────────────────────────────────────────────────────────

  /** Loads the member's parties. With `useCache`, a stored list is enough: events have kept it up to date. */
  async initPartyChatInfo(useCache = false): Promise<PartyChatInfoDto[]> {
    const owner = this.userInfo!.id;
    await this.showStored(owner); // unread messages only count for parties in the list
    const known = useCache ? await persisted.parties.get() : undefined;
    const list = known?.list ?? (await this.fetchParties(owner));
    for (const { id, owner_id = '', assistant_id = '' } of list)
      this.insertPartyAdministrators(id, owner_id, assistant_id);
    await this.showStored(owner);
    return this.partyChatInfoList;
  }

  private async showStored(owner: string): Promise<void> {
    const parties = await repeatIfChanged(() => partyChatInfoDao.queryByOwner(owner), this.current);
    await this.showParties(parties, unReadApplyNumOf(parties));
  }

  /** Shows the parties. A party whose messages arrived first now gets its row in the Messages tab. */
  private async showParties(parties: PartyChatInfoDto[], sumUnReadApplyNum?: number): Promise<void> {
    this.setInfos(parties, sumUnReadApplyNum);
    const chats = parties.map(({ owner, id }) => ({ owner, target: id, type: this.chatType }));
    await privateChatHistoryDao.countUnlisted(chats, (sql, said) => this.countHandle(sql, said, true));
    this.listHandle();
  }

  private async fetchParties(owner: string): Promise<ListedParty[]> {
    await persisted.parties.tryRemove(); // without a stored list, the next start loads it again
    const answer = await repeatIfChanged(partyApi.getPartyChatList, this.current);
    const rows = answer.list.map((party) => ({ ...party, owner, id: String(party.id), unReadApplyNum: 0 }));
    await partyChatInfoDao.merge(rows);
    await persisted.parties.trySet(answer);
    return answer.list;
  }

  // ── Changing a stored party ───────────────────────────────────────────────────────────────────────────────

  /** Stores changed fields of a party and tells the pages that show the party. Its other fields stay. */
  private async change(id: string, fields: Partial<PartyChatInfoDto>): Promise<void> {
    const told = Object.fromEntries(Object.entries(fields).filter(([, value]) => value != null));
    this.showChange(id, told);
    const owner = this.userInfo?.id;
    if (owner && Object.keys(told).length) await partyChatInfoDao.change(owner, id, told);
  }

  /**
   * Shows a party's changed fields. `partyChatInfoList` always becomes a new array: a running load of the
   * parties notices the change by that, and starts again.
   */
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

  /** Takes changes of a party from the notices in its chat. The first notice of a new party adds it. */
  private async takeNotice(chat: Chat): Promise<void> {
    const news = partyNews(chat);
    if (!news) return;
    const { owner, target: id } = chat;
    if (this.getPartyChatInfo(id) || !news.name) return this.change(id, news);
    const [party] = await partyChatInfoDao.merge([
      { ...news, owner, id, unReadApplyNum: 0 } as PartyChatInfoDto,
    ]);
    if (party) await this.showParties([...this.partyChatInfoList, party]);
    eventConfig.emitPartyChangedEvent(id);
    await persisted.parties.tryRemove(); // the next start loads the party's owner and secretary
  }

  // ── Applications ──────────────────────────────────────────────────────────────────────────────────────────

  async setUnReadApplyNum(id: string, n: number, event?: string | number): Promise<void> {
    if (!this.getPartyChatInfo(id)) await this.initPartyChatInfo();
    await this.showApplyNum(await partyChatInfoDao.updateUnReadApplyNum(this.userInfo!.id, id, n, event));
  }

  /** Shows a party's number of new applications. Ignores the row's other fields, which may be outdated. */
  private async showApplyNum(stored: PartyChatInfoDto | undefined): Promise<void> {
    if (!stored) return;
    const { id, owner, unReadApplyNum } = stored;
    const sum = await partyChatInfoDao.querySumUnReadApplyNumByOwner(owner);
    this.showChange(id, { unReadApplyNum }, sum);
  }

  /** Called when the member opens the applications to a party. */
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

  // ── Hooks of the base class ───────────────────────────────────────────────────────────────────────────────

  /**
   * Takes changes of parties from the notices before the messages are stored: the list has no row for the
   * messages of an unknown party.
   */
  protected override async prepareHandle(chats: Chat[]): Promise<Chat[]> {
    for (const chat of chats)
      await this.takeNotice(chat).catch((failure) => logError('party chat error:', failure));
    return chats;
  }
}
