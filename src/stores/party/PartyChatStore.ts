import { action, makeObservable, observable, observableRef } from 'mobx';
import { partyApi } from '../../api/partyApi';
import { Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { partyChatInfoDao } from '../../db/partyChatInfoDao';
import type { Chat } from '../../models/chat/Chat';
import { ChatType } from '../../models/chat/enums';
import { SigninFlag } from '../../models/party/enums';
import type { PartyChatInfoDto } from '../../models/party/PartyChatInfo';
import { ChatStore } from '../chat/ChatStore';

const history = () => createStores().privateChatHistoryStore;

/** The party group chats, and what is known of each party that the member belongs to. */
export class PartyChatStore extends ChatStore {
  partyChatInfoList: PartyChatInfoDto[] = [];
  sumUnReadApplyNum = 0;
  /** Who leads a party: its owner and the secretary. */
  readonly administrators = new Map<string, { owner: string; secretary: string }>();

  constructor() {
    super(ChatType.Party);
    makeObservable<this, 'setInfos'>(this, {
      partyChatInfoList: observableRef,
      sumUnReadApplyNum: observable,
      setInfos: action,
      clearPartyChatInfo: action,
    });
  }

  private setInfos(list: PartyChatInfoDto[], sumUnReadApplyNum: number): void {
    this.partyChatInfoList = list;
    this.sumUnReadApplyNum = sumUnReadApplyNum;
  }

  getParty(id: string): PartyChatInfoDto | undefined {
    return this.partyChatInfoList.find((party) => party.id === String(id));
  }

  /** What is stored serves while the service can't be reached. */
  async initPartyChatInfo(): Promise<PartyChatInfoDto[]> {
    const owner = this.userInfo!.id;
    const { list } = await partyApi.getPartyChatList();
    await partyChatInfoDao.merge(
      list.map((party) => ({ ...party, owner, id: String(party.id), unReadApplyNum: 0 })),
    );
    const mine = new Set(list.map(({ id }) => String(id)));
    const stored = await partyChatInfoDao.queryByOwner(owner);
    this.setInfos(
      stored.filter(({ id }) => mine.has(id)),
      await partyChatInfoDao.querySumUnReadApplyNumByOwner(owner),
    );
    return this.partyChatInfoList;
  }

  clearPartyChatInfo(): void {
    this.setInfos([], 0);
    this.clear();
  }

  /** Stores a changed party and tells whoever shows it. */
  private async change(id: string, fields: Partial<PartyChatInfoDto>): Promise<void> {
    const party = this.getParty(id);
    if (!party) return;
    const partyChatInfo = { ...party, ...fields };
    this.replaceInfo(partyChatInfo);
    await partyChatInfoDao.merge([partyChatInfo]);
  }

  private replaceInfo(changed: PartyChatInfoDto, applications = 0): void {
    const list = this.partyChatInfoList.map((party) => (party.id === changed.id ? changed : party));
    this.setInfos(list, this.sumUnReadApplyNum + applications);
    eventConfig.emitPartyChatInfoChangeEvent(changed);
  }

  setFlagTop = (id: string, flag_top: Flag) => this.change(id, { flag_top });
  setFlagNoDisturb = (id: string, flag_no_disturb: Flag) => this.change(id, { flag_no_disturb });
  kickout = (id: string) => this.change(id, { isKickout: Flag.yes, signin_flag: SigninFlag.NoSign });

  onPartyChanged(party: PartyChatInfoDto): Promise<void> {
    const { name, appoint_time, join_num, status, packet_flag, head_pic_url, small_pic_url } = party;
    const fields = { name, appoint_time, join_num, status, packet_flag, head_pic_url, small_pic_url };
    return this.change(String(party.id), fields);
  }

  async setUnReadApplyNum(id: string, n: number): Promise<void> {
    const stored = await partyChatInfoDao.updateUnReadApplyNum(this.userInfo!.id, id, n);
    if (stored && this.getParty(id)) this.replaceInfo(stored, n);
  }

  insertPartyAdministrators(id: string, owner: string, secretary: string): void {
    this.administrators.set(String(id), { owner: String(owner), secretary: String(secretary) });
  }

  // ── What the base tells ───────────────────────────────────────────────────────────────────────────────────

  protected override unReadOf(target: string): number {
    return history().getUnReadNumByTarget(target, ChatType.Party);
  }

  protected override markRead(target: string): void {
    history()
      .reset(target, ChatType.Party)
      .catch(() => {});
  }

  protected sendHandle(chat: Chat): void {
    history()
      .changeHistory([{ chat, unRead: 0, unReadTip: 0, unWrapGift: 0 }])
      .catch(() => {});
  }

  protected receiveHandle(chats: Chat[]): Promise<void> {
    return history().batchUpdateHistory(chats, this.message?.target);
  }

  protected changeHandle(chats: Chat[]): void {
    history()
      .refreshHistory(chats)
      .catch(() => {});
  }

  protected removeHandle(target: string): void {
    history().removeHistory(target, ChatType.Party);
  }

  protected override clearHandle(): void {
    history().syncHistory();
  }
}
