import { Flag } from '../../core/enums';
import type { TextKey } from '../../i18n/keys';
import { VideoCallCloseType, VideoSessionStatus } from '../../models/call';
import type { CallStream } from '../../platform/calls/types';
import type { VideoCallStore } from '../../stores/call/VideoCallStore';

export interface Shown {
  stream: CallStream;
  /** The own face is shown as in a mirror. */
  mirrored: boolean;
}

/** The pictures in the two views. `swapped`: the own one is the large one. */
export function picturesOf(store: VideoCallStore, swapped: boolean): { large?: Shown; small?: Shown } {
  const { session, isModalVisible, isOpenCamera, localStream, remoteStream, isFront } = store;
  if (!session || !isModalVisible) return {};
  const own = isOpenCamera && localStream ? { stream: localStream, mirrored: isFront === true } : undefined;
  if (session.status !== VideoSessionStatus.Call) return { large: own };
  const other =
    store.isShowRemoteRTCView && remoteStream ? { stream: remoteStream, mirrored: false } : undefined;
  return swapped ? { large: own, small: other } : { large: other, small: own };
}

/** Why the call ended, for who called and for who was called. */
const ends: Partial<Record<VideoCallCloseType, { caller: TextKey; callee?: TextKey }>> = {
  [VideoCallCloseType.Decline]: { caller: 'linebusyTip' },
  [VideoCallCloseType.Hangup]: { caller: 'userHungUpTip', callee: 'userHungUpTip' },
  [VideoCallCloseType.Timeout]: { caller: 'userIsUnavailableTip' },
};

/** What the member should know right now. */
export function tipOf(store: VideoCallStore): TextKey | undefined {
  const { session, isModalVisible, lastVideoCallClose: end } = store;
  if (!session || !isModalVisible) return undefined;
  const isCaller = session.isRequest === Flag.yes;
  const reason = end && ends[end.type]?.[isCaller ? 'caller' : 'callee'];
  if (reason) return reason;
  if (session.isClose) return undefined;
  if (store.isRtcDisconnect) return 'videoCallBadConnection';
  const isWaiting = session.status === VideoSessionStatus.Call && !store.remoteStream;
  if (isWaiting && store.isTargetShowCamera) return isCaller ? 'callConectingTipByUser' : 'callConectingTip';
}
