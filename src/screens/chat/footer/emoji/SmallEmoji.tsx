import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DotPager } from '../../../../components/controls/DotPager';
import { Picture } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { centred, Style, W } from '../../../../components/theme';
import { useRepeat } from '../../../../components/useRepeat';
import { createStores } from '../../../../core/registry';
import { translate } from '../../../../i18n/translate';
import { getEmojiList } from '../../../../utils/emoji/emoji';

interface Props {
  /** The index under which the store remembers the open page of the grid. */
  slot: number;
  onInsert: (emoji: string) => void;
  onDelete: () => void;
}

/** A grid of emoji that are inserted into the text. */
export const SmallEmoji = observer(function SmallEmoji({ slot, onInsert, onDelete }: Props) {
  const { selfEmoIconStore } = createStores();
  const [start] = useState(() => selfEmoIconStore.pages[slot]);
  return (
    <DotPager
      start={start}
      onPage={(page) => selfEmoIconStore.setPage(page, slot)}
      style={styles.pager}
      pageStyle={styles.page}
      pages={getEmojiList().map((group) => (
        <View key={group[0]} style={styles.grid}>
          {group.map((emoji) => (
            <Tap key={emoji} onPress={() => onInsert(emoji)} style={styles.cell}>
              <Text style={styles.emoji}>{emoji}</Text>
            </Tap>
          ))}
          <DeleteKey onDelete={onDelete} />
        </View>
      ))}
    />
  );
});

const repeatAfter = 400;
const repeatEvery = 90;

/** Deletes one character, or more while it is held down, as on any keyboard. */
function DeleteKey({ onDelete }: { onDelete: () => void }) {
  const repeated = useRepeat(onDelete, repeatEvery);
  return (
    <Tap label={translate('delete')} {...repeated} delayLongPress={repeatAfter} style={styles.cell}>
      <Picture name="icon_footer_delete_emoji_grey" width={19 * W} height={14 * W} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  pager: { height: 170 * W },
  page: { height: 170 * W, paddingTop: 10, paddingBottom: 0 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: {
    ...centred,
    width: Style.Constants.windowWidth / 8,
    height: 40 * W,
  },
  emoji: { fontSize: 22 * W, lineHeight: 30 * W },
});
