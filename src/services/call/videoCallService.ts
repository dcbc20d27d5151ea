import { friendApi } from '../../api/friendApi';
import { type Flag, isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { VideoCallFailType, VideoCallGiftFlag } from '../../models/call';
import { ChatGiftStatus, ChatStatus, ChatType } from '../../models/chat';
import { chatBuilder } from '../../models/chat/chatBuilder';
import { Gender } from '../../models/user';
import { calls } from '../../platform/calls';
import { permissions } from '../../platform/permissions';
import type { PermissionName } from '../../platform/permissions/types';
import type { PacketedGift } from '../../stores/call/CallGifts';
import { chatBaseService } from '../chat/chatBaseService';
import { isStranger } from '../user/friendList';
import { onRtcOfflineSocketEvent, onRtcSocketEvent } from './incoming';
import { VideoSession } from './VideoSession';

/** `flag` is true when the call rings, or when the member has been told already why it doesn't. */
export type VideoCallRequestResult = { flag: true } | { flag: false; type: VideoCallFailType };

/** The lowest VIP grade with which a member may call others. */
const grades: Partial<Record<Gender, number>> = { [Gender.woman]: 2, [Gender.man]: 14 };

const fail = (type: VideoCallFailType) => ({ flag: false, type }) as const;
const store = () => createStores().videoCallStore;

async function refusedPermission(): Promise<VideoCallFailType | undefined> {
  const refused = async (name: PermissionName) => (await permissions.request(name)) === 'refused';
  if (await refused('microphone')) return VideoCallFailType.NotMicGranted;
  if (await refused('camera')) return VideoCallFailType.NotCameroGranted;
  await permissions.request('headset').catch(() => {}); // without it, the call uses the loudspeaker
}

type KeptGift = Omit<PacketedGift, 'special'>;

/** Adds a gift sent in a video call to the private chat. Repeated gifts share a packet and a message. */
function keepGift({ giftId, userId, name, image, num: number, packetId }: KeptGift): void {
  const { giftStore, privateChatStore, selfStore } = createStores();
  const { name_en = '', name_en_complex = '' } = giftStore.getGift(giftId) ?? {};
  const chat = chatBuilder.buildGift(
    userId,
    ChatType.Private,
    selfStore.userInfo!.id,
    { image, number, name, name_en, name_en_complex, status: ChatGiftStatus.Unwrapped },
    undefined,
    ChatStatus.Success,
    `packetgift_${packetId}`,
  );
  chatBaseService.onReceive(privateChatStore, [chat]).catch(() => {});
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
    if (isStranger(userId)) return fail(VideoCallFailType.NotFriend);
    if (!calls.available) {
      ui.toast(translate('videoCallNotAvailable'));
      return { flag: true };
    }
    const refused = await refusedPermission();
    if (refused) return fail(refused);
    if (this.isSelfBusy()) return fail(VideoCallFailType.SelfBusy); // a call came in meanwhile

    const session = new VideoSession(userId, 'calling');
    store().setSession(session);
    try {
      await session.call();
      return { flag: true };
    } catch {
      return fail(isStranger(userId) ? VideoCallFailType.NotFriend : VideoCallFailType.SocketError);
    }
  },

  /**
   * Accepts or declines the call that rings. It is declined, too, if the member refuses the camera or the
   * microphone: the promise then rejects with a `VideoCallRequestResult`.
   */
  async response(accept: boolean): Promise<void> {
    const session = store().openSession;
    const refused = accept ? await refusedPermission() : undefined;
    if (accept && !refused) return session?.answer();
    session?.hangUp();
    if (refused) throw fail(refused);
  },

  cancel: () => store().openSession?.hangUp(),
  hangup: () => store().openSession?.hangUp(),

  setCameraOpen: (open: boolean) => store().openSession?.setCameraOpen(open),
  switchCamera: () => store().openSession?.switchCamera(),
  setMute: (mute: boolean) => store().openSession?.setMute(mute),

  // ── Gifts ─────────────────────────────────────────────────────────────────────────────────────────────────

  async sendGift(gift_id: number | string, name: string, image: string, num: number, private_flag: Flag) {
    const session = store().openSession;
    if (!session) throw 'session is close';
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
    const gift = { giftId: gift_id, userId, name, image, num: packet_num, packetId };
    store().onSendVideoGift({ ...gift, special: isYes(answer.flag_video) }, sessionId);
    keepGift(gift);
    return answer;
  },

  /**
   * Called when the service has recorded a gift although its response was lost: adds the gift to the private
   * chat. The same gift sent several times in a row makes up one packet, whose id was in the lost response:
   * `ownId` is used instead, unless the call still shows the packet.
   */
  keepLostGift(gift: Omit<KeptGift, 'num' | 'packetId'>, ownId: string): void {
    const shown = store().shouldPacketVideoGift(gift.giftId, gift.userId, VideoCallGiftFlag.Send);
    keepGift({ ...gift, num: (shown?.num ?? 0) + 1, packetId: shown?.id ?? ownId });
  },

  // ── Received signals ──────────────────────────────────────────────────────────────────────────────────────

  onRtcSocketEvent,
  onRtcOfflineSocketEvent,
  onReceiveGift: (gift: PacketedGift) => store().onReceiveVideoGift(gift),
};
