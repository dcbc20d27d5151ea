import { observed } from '../../core/observed';
import { createStores } from '../../core/registry';

/** The state of a voice recording. In `RecordingMoveOver`, letting go of the button discards it. */
export enum AudioRecordingType {
  NoRecord = 0,
  Recording = 1,
  RecordingMoveOver = 2,
}

/** One entry of the bubble that a long press opens. */
export interface ChatAction {
  operationName: string;
  operate: () => void;
}

/** The bubble of actions over a message that was pressed long. */
export interface ChatActionWrap {
  flag: boolean;
  actionList?: ChatAction[];
  isTop?: boolean;
  style?: object;
}

/** Work that may take minutes: how much of it is done, from 0 to 1, and how the member leaves it. */
export interface Progress {
  part: number;
  leave: () => void;
}

/** What the whole screen shows and no single page owns. */
export class RenderStore {
  loading: { isShow: boolean; content?: string; progress?: Progress } = { isShow: false };
  chatActionWrapShow: ChatActionWrap | undefined = undefined;
  chatRecordAudioType = AudioRecordingType.NoRecord;
  pauseVideo = false;
  /** The request to open a tab of the Messages page: a new object each time, so that reactions always run. */
  chatTabsInitEvent: { index: number } | undefined = undefined;
  partyTabsInitEvent: { index: number; refreshTabIndex: string[] } | undefined = undefined;

  constructor() {
    observed(this, 'set', 'showLoading', 'showProgress', 'hideLoading');
  }

  private set(fields: Partial<RenderStore>): void {
    Object.assign(this, fields);
  }

  private get page(): string | undefined {
    return createStores().appStore.route?.current;
  }

  get isShowConnecting(): boolean {
    const onList = this.page === 'Club' || this.page === 'Messages';
    return onList && !createStores().appStore.isSocketConnect;
  }

  /** Whether messages that came in the member's absence are still being stored. */
  get isShowGetting(): boolean {
    const { receiveOnlineClubMsgFlag, receiveOnlinePrivateMsgFlag, receiveOnlinePartyMsgFlag } =
      createStores().appStore;
    if (this.page === 'Club') return !receiveOnlineClubMsgFlag;
    return this.page === 'Messages' && !(receiveOnlinePrivateMsgFlag && receiveOnlinePartyMsgFlag);
  }

  get pauseVideoByForce(): boolean {
    return createStores().videoCallStore.isModalVisible || this.pauseVideo;
  }

  /** Shows the loading box. If it is shown already, its text stays. */
  showLoading(content?: string): void {
    if (!this.loading.isShow) this.loading = { isShow: true, content };
  }

  /** Adds the progress to the loading box, if it is shown. */
  showProgress(progress: Progress | undefined): void {
    if (this.loading.isShow) this.loading = { ...this.loading, progress };
  }

  hideLoading(): void {
    if (this.loading.isShow) this.loading = { isShow: false };
  }

  setChatActionWrapShow = (flag: boolean, actionList?: ChatAction[], isTop?: boolean, style?: object) =>
    this.set({ chatActionWrapShow: { flag, actionList, isTop, style } });
  setChatIndex = (index: number) => this.set({ chatTabsInitEvent: { index } });
  setChatRecordAudioType = (type: AudioRecordingType) => this.set({ chatRecordAudioType: type });
  setPartyTabIndex = (index: number, refreshTabIndex = ['tab1', 'tab2']) =>
    this.set({ partyTabsInitEvent: { index, refreshTabIndex } });
  setPauseVideo = (flag: boolean) => this.set({ pauseVideo: flag });
}
