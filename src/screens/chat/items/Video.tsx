import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { across, centred, colors, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { type ChatContentType, ChatStatus } from '../../../models/chat/enums';
import { videoDurationPipe } from '../../../utils/time/durations';
import { ChatItemFrame } from '../message/ChatItemFrame';
import { Holdable } from '../message/Holdable';
import type { ItemProps } from '../message/item';
import { MediaBubble, Thumb } from './media/MediaBubble';
import { VideoLoading } from './media/VideoLoading';
import { AdventureCard } from './task/AdventureCard';
import { ClubTaskAnswer } from './task/ClubTaskAnswer';
import { PersonalTaskCard } from './task/PersonalTaskCard';

type Props = ItemProps<ChatContentType.Video>;

/** A video message, or a video that answers a task. */
export const VideoMessageItem = observer((props: Props) => {
  const { chatMsg, position, on } = props;
  const { content, status } = chatMsg;
  const { width = 0, height = 0, posterPath, posterUrl, videoPath, videoUrl, duration } = content;
  const { clubTaskSubmit, personalTaskSubmit, clubAdventureGameSubmit } = content;
  // A video of unknown size isn't shown, unless it answers a task: the card of an answer has a fixed size.
  if (!(width && height) && !clubTaskSubmit && !personalTaskSubmit && !clubAdventureGameSubmit) return null;
  const source = { path: posterPath, url: posterUrl };
  const isSending = status === ChatStatus.Loading;
  const open = () => {
    if (videoPath || videoUrl) on.previewVideo?.(chatMsg);
  };
  const thumb = (
    <Thumb {...source}>
      {isSending ? (
        <VideoLoading content={content} short />
      ) : (
        <Picture name="fiinishedMissonPlayIcon" size={20 * W} />
      )}
    </Thumb>
  );
  const card = { chatMsg, position, on, thumb, onPress: open };
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      {clubTaskSubmit ? (
        <ClubTaskAnswer submit={clubTaskSubmit} {...card} />
      ) : personalTaskSubmit ? (
        <PersonalTaskCard submit={personalTaskSubmit} {...card} />
      ) : clubAdventureGameSubmit ? (
        <AdventureCard submit={clubAdventureGameSubmit} {...card} />
      ) : (
        <Holdable
          rest={1000}
          label={`${translate('videoMsgType')} ${videoDurationPipe(duration)}`}
          onPress={open}
          onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}
        >
          <MediaBubble {...source} position={position} width={width} height={height}>
            <LinearGradient colors={['transparent', colors.night]} style={styles.foot}>
              <Text style={styles.length}>{videoDurationPipe(duration)}</Text>
            </LinearGradient>
            {isSending ? (
              <VideoLoading content={content} />
            ) : (
              <View style={styles.middle}>
                <Picture name="chat_video_icon" size={44} />
              </View>
            )}
          </MediaBubble>
        </Holdable>
      )}
    </ChatItemFrame>
  );
});

const styles = StyleSheet.create({
  middle: { ...centred, ...StyleSheet.absoluteFill },
  foot: {
    ...across,
    bottom: 0,
    height: 38,
    justifyContent: 'center',
    alignItems: 'flex-end',
    paddingRight: 14,
  },
  length: { fontSize: type.fine, color: colors.nightWords },
});
