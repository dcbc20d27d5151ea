import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { RemotePicture } from '../../../components/RemotePicture';
import { FileCacheType } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import type { ChatContentType } from '../../../models/chat/enums';
import { imageUtil } from '../../../models/chat/imageUtil';
import { ChatBubble } from '../message/ChatBubble';
import { ChatItemFrame } from '../message/ChatItemFrame';
import { Holdable } from '../message/Holdable';
import type { ItemProps } from '../message/item';
import { type Source, thumbnailSource } from '../message/sources';
import { MediaBubble, Thumb } from './media/MediaBubble';
import { ClubTaskAnswer } from './task/ClubTaskAnswer';
import { PersonalTaskCard } from './task/PersonalTaskCard';

type Props = ItemProps<ChatContentType.Image>;

/** A picture: a photo, a sticker, or the proof that a task was done. */
export const ImageMessageItem = observer((props: Props) => {
  const { chatMsg, position, on } = props;
  const {
    width = 0,
    height = 0,
    thumbnailPath,
    thumbnailUrl,
    clubTaskSubmit,
    personalTaskSubmit,
  } = chatMsg.content;
  // A picture of unknown size isn't shown, unless it answers a task: the card of an answer has a fixed size.
  if (!(width && height) && !clubTaskSubmit && !personalTaskSubmit) return null;
  const source = { path: thumbnailPath, url: thumbnailUrl };
  const open = () => on.previewImages?.(chatMsg);
  const task = { chatMsg, position, on, thumb: <Thumb {...source} />, onPress: open };
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      {clubTaskSubmit ? (
        <ClubTaskAnswer submit={clubTaskSubmit} {...task} />
      ) : personalTaskSubmit ? (
        <PersonalTaskCard submit={personalTaskSubmit} {...task} />
      ) : (
        <Holdable
          rest={1000}
          label={translate('photoMegType')}
          onPress={open}
          onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}
        >
          {chatMsg.content.fileId ? (
            <Sticker {...source} width={width} height={height} />
          ) : (
            <MediaBubble {...source} position={position} width={width} height={height} />
          )}
        </Holdable>
      )}
    </ChatItemFrame>
  );
});

function Sticker({ width, height, ...source }: Source & { width: number; height: number }) {
  const size = imageUtil.shownSize(width, height, imageUtil.getEmojSizeScale(width, height));
  return (
    <ChatBubble position="left" gifType style={styles.sticker}>
      <RemotePicture
        uri={thumbnailSource(source)}
        cacheType={FileCacheType.Common}
        style={[styles.clear, size]}
      />
    </ChatBubble>
  );
}

const styles = StyleSheet.create({
  sticker: { borderRadius: 0, backgroundColor: 'rgba(0,0,0,0.05)' },
  clear: { backgroundColor: 'transparent' },
});
