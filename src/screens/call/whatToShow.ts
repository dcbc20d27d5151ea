import { Flag } from '../../core/enums';
import type { TextKey } from '../../i18n/keys';
import { VideoCallCloseType, VideoSessionStatus } from '../../models/call';
import type { CallStream } from '../../platform/calls/types';
import type { VideoSession } from '../../services/call/VideoSession';

export interface Shown {
  stream: CallStream;
  /** True for the video of the member's own front camera, which is shown as in a mirror. */
  mirrored: boolean;
}

/**
 * Returns the video streams for the large and the small view of a call. `swapped` puts the member's own
 * picture into the large view.
 */
export function picturesOf(
  session: VideoSession | undefined,
  swapped: boolean,
): { large?: Shown; small?: Shown } {
  if (!session) return {};
  const { isOpenCamera, localStream, remoteStream, isFront } = session;
  const own = isOpenCamera && localStream ? { stream: localStream, mirrored: isFront } : undefined;
  if (session.status !== VideoSessionStatus.Call) return { large: own };
  const other =
    session.isShowRemoteRTCView && remoteStream ? { stream: remoteStream, mirrored: false } : undefined;
  return swapped ? { large: own, small: other } : { large: other, small: own };
}

/** The texts that tell the caller and the callee why a call has ended. */
const ends: Partial<Record<VideoCallCloseType, { caller: TextKey; callee?: TextKey }>> = {
  [VideoCallCloseType.Decline]: { caller: 'linebusyTip' },
  [VideoCallCloseType.Hangup]: { caller: 'userHungUpTip', callee: 'userHungUpTip' },
  [VideoCallCloseType.Timeout]: { caller: 'userIsUnavailableTip' },
};

/** Returns why the call ended; `undefined` for the member who ended it. */
export function endOf(session: VideoSession): TextKey | undefined {
  const { lastVideoCallClose: end, isRequest, isRtcDisconnect } = session;
  if (!end || end.isActive === Flag.yes) return undefined;
  // When the connection is lost, both phones hang up by themselves, and report the end as if their members
  // had hung up.
  if (isRtcDisconnect) return 'callLostTip';
  return ends[end.type]?.[isRequest === Flag.yes ? 'caller' : 'callee'];
}

/** Returns the text about the call's state that is shown over the picture, if there is any. */
export function tipOf(session: VideoSession): TextKey | undefined {
  if (session.isClose) return endOf(session);
  if (session.isRtcDisconnect) return 'videoCallBadConnection';
  const isWaiting = session.status === VideoSessionStatus.Call && !session.remoteStream;
  if (isWaiting && session.isTargetShowCamera)
    return session.isRequest === Flag.yes ? 'callConectingTipByUser' : 'callConectingTip';
}
