import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../../components/Badge';
import { Picture } from '../../../components/Picture';
import { row, W } from '../../../components/theme';
import { Flag } from '../../../core/enums';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { VideoCallCloseType } from '../../../models/call/enums';
import type { VideoCallCloseContent } from '../../../models/chat/content';
import type { ChatContentType } from '../../../models/chat/enums';
import { chatVideoCallTimeShowPipe } from '../../../utils/time/durations';
import { ChatBubble } from '../message/ChatBubble';
import { ChatItemFrame } from '../message/ChatItemFrame';
import { Holdable } from '../message/Holdable';
import type { ItemProps, Position } from '../message/item';
import { bubbleText } from '../message/styles';

/** How a call ended, as its caller reads it (`right`) and as the callee does (`left`). */
const ends: Partial<Record<VideoCallCloseType, Record<Position, TextKey>>> = {
  [VideoCallCloseType.Cancel]: { right: 'cancelled', left: 'callCancelledByUser' },
  [VideoCallCloseType.Decline]: { right: 'lineBusy', left: 'videoCallDeclined' },
  [VideoCallCloseType.Timeout]: { right: 'callUnansweredByUser', left: 'callUnanswered' },
};

function textOf({ type, duration }: VideoCallCloseContent, position: Position): string {
  if (type === VideoCallCloseType.Hangup)
    return `${translate('callDuration')} ${chatVideoCallTimeShowPipe(duration)}`;
  const key = ends[type]?.[position];
  return key ? translate(key) : '';
}

/** The record of a video call that has ended. A tap calls the other member. */
export const VideoCallMessageItem = observer((props: ItemProps<ChatContentType.VideoCallClose>) => {
  const { chatMsg, position, on } = props;
  const { content } = chatMsg;
  const mirrored = position === 'right' && styles.mirrored;
  const text = textOf(content, position);
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on} canResend={false}>
      <View style={[styles.row, mirrored]}>
        <Holdable
          rest={1000}
          label={`${translate('realTimeVideo')} ${text}`}
          onPress={() => on.sendWebRtc?.(chatMsg)}
          onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}
        >
          <ChatBubble position={position}>
            <View style={[styles.content, mirrored]}>
              <Picture name={`chat_video_call_${position}_icon`} width={19 * W} />
              {!!text && <Text style={[styles.text, bubbleText[position]]}>{text}</Text>}
            </View>
          </ChatBubble>
        </Holdable>
        {content.isTip === Flag.yes && <Dot />}
      </View>
    </ChatItemFrame>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: 2 * W },
  mirrored: { flexDirection: 'row-reverse' },
  content: { ...row, columnGap: 6 * W, paddingHorizontal: 14 * W, paddingVertical: 10 * W },
  text: { fontSize: 15 * W },
});
