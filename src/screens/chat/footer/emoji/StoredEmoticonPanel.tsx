import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../../../components/Picture';
import { centred, colors, W } from '../../../../components/theme';
import { useLoad } from '../../../../components/useLoad';
import type { FileType } from '../../../../core/enums';
import { eventConfig } from '../../../../core/eventConfig';
import { createStores } from '../../../../core/registry';
import { ui } from '../../../../core/ui';
import { translate } from '../../../../i18n/translate';
import { Sticker, stickerName } from '../../Sticker';
import { EmojiGrid } from './EmojiGrid';

interface Props {
  slot: number;
  sendFunc: (url: string, type: FileType, id: string) => void;
}

function manage(): void {
  eventConfig.emitStopAudioByForeceEvent();
  ui.open('EmojManagerScreen');
}

/** The member's own stickers. The first cell opens the whole collection. */
export const StoredEmoticonPanel = observer(({ slot, sendFunc }: Props) => {
  const { selfEmoIconStore } = createStores();
  useLoad(() => selfEmoIconStore.getSelfEmoIconList(), [selfEmoIconStore]);
  return (
    <EmojiGrid
      items={[undefined, ...selfEmoIconStore.list]}
      slot={slot}
      holdTime={500}
      keyOf={(item) => item?.file_id ?? 'add'}
      label={(item) => (item ? stickerName(selfEmoIconStore.list.indexOf(item) + 1) : translate('emojEdit'))}
      onPress={(item) => (item ? sendFunc(item.file_url, item.content_type, item.file_id) : manage())}
      preview={(item) => item && <Sticker key={item.file_id} moves item={item} size={90 * W} />}
      draw={(item) =>
        item ? (
          <Sticker item={item} size={50 * W} />
        ) : (
          <View style={styles.add}>
            <Picture name="icon_club_add" />
          </View>
        )
      }
    />
  );
});

const styles = StyleSheet.create({
  add: {
    ...centred,
    width: 50 * W,
    height: 50 * W,
    borderRadius: 4 * W,
    borderWidth: 1,
    borderColor: colors.line,
  },
});
