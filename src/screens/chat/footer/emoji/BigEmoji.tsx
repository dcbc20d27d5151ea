import { observer } from 'mobx-react-lite';
import { StyleSheet, Text } from 'react-native';
import { Picture } from '../../../../components/Picture';
import { colors, type, W } from '../../../../components/theme';
import type { EmoticonItem } from '../../../../utils/emoji/emoticons';
import { EmojiGrid } from './EmojiGrid';

interface Props {
  /** One set of animated emoji, with their names in the current language. */
  list: () => EmoticonItem[];
  /** The index under which the store remembers the open page of these emoji. */
  slot: number;
  onSend: (code: string) => void;
}

/** Animated emoji: a touch sends one at once. */
export const BigEmoji = observer(({ list, slot, onSend }: Props) => (
  <EmojiGrid
    items={list()}
    slot={slot}
    keyOf={({ nickName }) => nickName}
    label={({ name }) => name}
    onPress={({ nickName }) => onSend(`[:${nickName}:]`)}
    preview={({ _gifImg }) => <Picture key={_gifImg} name={_gifImg} size={90 * W} />}
    draw={({ name, _pngImg }) => (
      <>
        <Picture name={_pngImg} width={65 * W} height={60 * W} />
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </>
    )}
  />
));

const styles = StyleSheet.create({
  name: { marginTop: -3 * W, fontSize: type.tiny, lineHeight: 15 * W, color: colors.softWords },
});
