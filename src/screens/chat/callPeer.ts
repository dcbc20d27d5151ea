import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { pageInFront, tellFrom, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { VideoCallFailType as Fail } from '../../models/call/enums';
import { ChatSystemMsgType } from '../../models/chat/ChatSystemMsgType';
import { ChatType } from '../../models/chat/enums';
import { videoCallService } from '../../services/call/videoCallService';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { dialogOf } from '../../services/overlay/dialogOf';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { askInChat } from './askInChat';

const tell = (title: TextKey, content: TextKey) => askInChat(dialogOf(title, content, 'onlyOk'));

function tellGrade() {
  const isWoman = createStores().selfStore.isWoman();
  return tell(
    'unlockWebRtcAction',
    isWoman ? 'unlockWebRtcActionContentForWoman' : 'unlockWebRtcActionContentForMan',
  );
}

/**
 * What the member is told when a call fails. Reasons without an entry are reported as a connection problem.
 */
const failures: Partial<Record<Fail, (userId: string) => unknown>> = {
  [Fail.Vip]: tellGrade,
  [Fail.SelfBusy]: () => eventConfig.emitVideoCallGifZoomEvent('zoomIn'),
  [Fail.OtherBusy]: () => tell('otherBusy', 'otherBusyContent'),
  [Fail.NotFriend]: (target) =>
    chatBaseService.addNotice(
      createStores().privateChatStore,
      { target, type: ChatType.Private, createTime: TimeUtils.now() },
      ChatSystemMsgType.PrivateNotFriend,
    ),
  [Fail.NotMicGranted]: () => tell('videoCallReqFail', 'allowAccessMicrophone'),
  [Fail.NotCameroGranted]: () => tell('videoCallReqFail', 'allowAccessCamera'),
};

/** Calls the other member of a private chat. */
export async function callPeer(userId: string): Promise<void> {
  const isHere = pageInFront();
  if (!createStores().appStore.isConnect) {
    await tell('callVideoNetworkErrorTitle', 'callVideoNetworkErrorText');
    return;
  }
  const result = await videoCallService.request(userId);
  if (result.flag) return;
  const explain = failures[result.type];
  if (explain) await tellFrom(isHere, () => explain(userId));
  else ui.toast(translate('outTimeContent'));
}
