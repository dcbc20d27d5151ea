import { friendApi } from '../../api/friendApi';
import { Flag, isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import {
  VideoCallFailType,
  VideoCallGiftFlag,
  type VideoSession,
  VideoSessionStatus,
} from '../../models/call';
import { ChatGiftStatus, ChatStatus, ChatType } from '../../models/chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { Gender } from '../../models/user';
import { calls } from '../../platform/calls';
import { permissions } from '../../platform/permissions';
import type { PermissionName } from '../../platform/permissions/types';
import type { PacketedGift } from '../../stores/call/CallGifts';
import { checkFriend } from '../../utils/friendList';
import { chatBaseService } from '../chat/chatBaseService';
import { onRtcOfflineSocketEvent, onRtcSocketEvent } from './incoming';
import { openWindow, SLIDE } from './openWindow';
import { exchange, onCandidate, onDescription, rtcSokcetEmit, tell, tellCamera } from './signals';

/** `flag` is true when the member needs to hear nothing more. */
export type VideoCallRequestResult = { flag: true } | { flag: false; type: VideoCallFailType };

/** From which grade on somebody may call. */
const grades: Partial<Record<Gender, number>> = { [Gender.woman]: 2, [Gender.man]: 14 };

const fail = (type: VideoCallFailType) => ({ flag: false, type }) as const;
const store = () => createStores().videoCallStore;

async function refusedPermission(): Promise<VideoCallFailType | undefined> {
  const refused = async (name: PermissionName) => (await permissions.request(name)) === 'refused';
  if (await refused('microphone')) return VideoCallFailType.NotMicGranted;
  if (await refused('camera')) return VideoCallFailType.NotCameroGranted;
}

/** Both sides, once their line stands: women are seen from the start, men when they want to. */
function join(session: VideoSession): void {
  store().loadLocalStream(createStores().selfStore.userInfo?.gender === Gender.woman);
  exchange(session, { ready: true });
  tellCamera(session);
}

/** The call may be answered while the window slides out: what ends then is a connected one. */
function leave(): void {
  const { session } = store();
  if (!session) return;
  store().setTranlateWrapVisibleVisible(false);
  setTimeout(() => {
    if (store().session !== session) return;
    store().setModalVisible(false);
    const { id: sessionId, isRequest, userId, status } = session;
    if (status === VideoSessionStatus.Call)
      tell('hangup', userId, { sessionId, duration: store().hangup(), isRequest });
    else {
      store().cancle();
      tell('cancel', userId, { sessionId, isRequest });
    }
  }, SLIDE);
}

export const videoCallService = {
  isVipMatch(): boolean {
    const { gender, vip } = createStores().selfStore.userInfo ?? {};
    const grade = grades[gender as Gender];
    return grade !== undefined && Number(vip) >= grade;
  },

  isSelfBusy: (): boolean => store().session !== undefined,

  async request(userId: string): Promise<VideoCallRequestResult> {
    if (!this.isVipMatch()) return fail(VideoCallFailType.Vip);
    if (this.isSelfBusy()) return fail(VideoCallFailType.SelfBusy);
    if (!checkFriend(userId)) return fail(VideoCallFailType.NotFriend);
    if (!calls.available) {
      ui.toast(translate('videoCallNotAvailable'));
      return { flag: true };
    }
    const refused = await refusedPermission();
    if (refused) return fail(refused);
    if (this.isSelfBusy()) return fail(VideoCallFailType.SelfBusy); // somebody called during the questions

    const sessionId = store().request(userId, () =>
      tell('cancel', userId, { sessionId, isRequest: Flag.yes }),
    );
    const session = store().session!;
    let isSent = false;
    try {
      await createStores().userStore.getUser(userId);
      isSent = true;
      const user = createStores().selfStore.getUserBase();
      const { iceServers = [] } = await rtcSokcetEmit('call', userId, { sessionId, user });
      openWindow(session, () => {
        store().requestSuccess(iceServers, onCandidate(session), onDescription(session));
        join(session);
      });
      return { flag: true };
    } catch (failure) {
      // A call that was sent may ring over there all the same: it ends with its time, which is told to both.
      if (!isSent) store().requestError(failure);
      return fail(VideoCallFailType.SocketError);
    }
  },

  /** Rejects with a `VideoCallRequestResult` when the member refuses camera or microphone. */
  async response(accept: boolean): Promise<void> {
    const { session } = store();
    if (!session) return;
    const sessionId = session.id;
    const refused = accept ? await refusedPermission() : undefined;
    if (!store().isOpen(session)) return;
    if (!accept || refused) {
      store().response(false);
      tell('decline', session.userId, { sessionId });
      if (refused) throw fail(refused);
      return;
    }
    rtcSokcetEmit('accept', session.userId, { sessionId }).then(
      ({ iceServers = [] }) =>
        openWindow(session, () => {
          if (session.status !== VideoSessionStatus.Response) return;
          store().response(true, iceServers, onCandidate(session));
          join(session);
        }),
      () => {}, // it goes on ringing, and can be answered again
    );
  },

  cancel: leave,
  hangup: leave,

  setCameraOpen(open: boolean): void {
    store().setCameraOpen(open);
    const { session } = store();
    if (session) tellCamera(session);
  },
  switchCamera: () => store().switchCamera(),
  setMute: (mute: boolean) => store().setMute(mute),

  // ── Gifts ─────────────────────────────────────────────────────────────────────────────────────────────────

  async sendGift(gift_id: number | string, name: string, image: string, num: number, private_flag: Flag) {
    const { session } = store();
    if (!store().isOpen(session)) throw 'session is close';
    const { id: sessionId, userId } = session;
    const shown = store().shouldPacketVideoGift(gift_id, userId, VideoCallGiftFlag.Send);
    const answer = await friendApi.sendVideoGift({
      gift_id,
      receiver_id: userId,
      num,
      ...(shown && { gift_packet_id: shown.id }),
      sessionId,
      private_flag,
    });
    const { packet_num, gift_packet_id: packetId } = answer;
    const special = isYes(answer.flag_video);
    store().onSendVideoGift(
      { giftId: gift_id, userId, name, image, num: packet_num, packetId, special },
      sessionId,
    );

    const { giftStore, privateChatStore, selfStore } = createStores();
    const { name_en = '', name_en_complex = '' } = giftStore.getGift(gift_id) ?? {};
    const chat = chatBuilder.buildGift(
      userId,
      ChatType.Private,
      selfStore.userInfo!.id,
      { image, number: packet_num, name, name_en, name_en_complex, status: ChatGiftStatus.Unwrapped },
      Date.now(),
      ChatStatus.Success,
      `packetgift_${packetId}`,
    );
    chatBaseService.onReceive(privateChatStore, [chat]).catch(() => {});
    return answer;
  },

  // ── What comes in ─────────────────────────────────────────────────────────────────────────────────────────

  onRtcSocketEvent,
  onRtcOfflineSocketEvent,
  onReceiveGift: (gift: PacketedGift) => store().onReceiveVideoGift(gift),
};
