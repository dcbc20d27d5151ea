import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { VideoCallFailType, VideoSessionStatus } from '../../models/call';
import { videoCallService } from '../../services/call/videoCallService';
import { dialogOf } from '../../services/overlay/dialogOf';
import { type CallAction, VideoCallActionRow } from './VideoCallActionRow';

const refusals: Partial<Record<VideoCallFailType, TextKey>> = {
  [VideoCallFailType.NotMicGranted]: 'allowAccessMicrophone',
  [VideoCallFailType.NotCameroGranted]: 'allowAccessCamera',
};

async function answer(): Promise<void> {
  try {
    await videoCallService.response(true);
  } catch (failure) {
    const content = refusals[(failure as { type: VideoCallFailType }).type];
    if (!content) throw failure;
    ui.ask(dialogOf('videoCallRspFail', content, 'onlyOk'));
  }
}

/** The buttons of a ringing or active call. */
export const VideoCallControlBar = observer(() => {
  const { videoCallStore: store } = createStores();
  const { session } = store;
  if (!session) return null;
  const { isOpenCamera, isMuted, isFront, hasCamera, localStream } = session;

  const camera: CallAction = {
    icon: isOpenCamera ? 'close_camera_icon' : 'open_camera_icon',
    text: isOpenCamera ? 'turnOffCamera' : 'turnOnCamera',
    disabled: !hasCamera,
    run: () => videoCallService.setCameraOpen(!isOpenCamera),
  };
  const end = (text: TextKey, run: () => void): CallAction => ({ icon: 'cancel_call_icon', text, run });

  const main: Record<VideoSessionStatus, CallAction[]> = {
    [VideoSessionStatus.Request]: [end('callCancel', videoCallService.cancel), camera],
    [VideoSessionStatus.Response]: [
      end('callCancel', () => videoCallService.response(false)),
      { icon: 'answer_call_icon', text: 'answer', run: answer },
    ],
    [VideoSessionStatus.Call]: [
      { icon: 'send_gift_icon', text: 'sendGift', run: () => store.setGiftWrapVisible(true) },
      end('hangUp', videoCallService.hangup),
      camera,
    ],
  };
  const turned = isFront ? 'turn_camera_active_icon' : 'turn_camera_inactive_icon';
  const small: CallAction[] = [
    {
      icon: isMuted ? 'mute_inactive_icon' : 'mute_active_icon',
      text: 'mute',
      isOn: isMuted,
      run: () => videoCallService.setMute(!isMuted),
    },
    {
      icon: isOpenCamera ? turned : 'turn_camera_disable_icon',
      text: 'switchCamera',
      disabled: !isOpenCamera || !localStream,
      run: videoCallService.switchCamera,
    },
  ];
  const ready = (actions: CallAction[]) =>
    actions.map((action) => ({ ...action, disabled: action.disabled || session.isClose }));

  return (
    <View style={{ gap: 26 * W }}>
      {session.status === VideoSessionStatus.Call && (
        <VideoCallActionRow actions={ready(small)} iconSize={42 * W} />
      )}
      <VideoCallActionRow actions={ready(main[session.status])} iconSize={60 * W} />
    </View>
  );
});
