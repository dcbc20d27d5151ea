import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../components/Badge';
import { Tap } from '../../components/Tap';
import { centred, colors, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';

const titles = ['privateChat', 'myFriends'] as const;
const friends = 1;

interface Props {
  shown: number;
  onChoose: (index: number) => void;
}

/** The two headings of the tab, one of them in gold. */
export const Headings = observer(({ shown, onChoose }: Props) => {
  const requests = createStores().bubbleStore.showMainBubble?.chat.friendRequestNum ?? 0;
  return (
    <View role="tablist" style={styles.bar}>
      {titles.map((title, index) => {
        const selected = index === shown;
        return (
          <Tap
            key={title}
            role="tab"
            aria-selected={selected}
            onPress={() => onChoose(index)}
            style={styles.tab}
          >
            <Text style={[styles.title, selected && styles.selected]}>{translate(title)}</Text>
            {index === friends && requests > 0 && <Dot corner={[10 * W, -4]} />}
            {selected && <View style={styles.line} />}
          </Tap>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { height: 48 * W, flexDirection: 'row', justifyContent: 'center', columnGap: 32 * W },
  tab: { ...centred, minWidth: 64 * W },
  title: { fontSize: 16, color: colors.softWords },
  selected: { fontSize: 18, fontWeight: '600', color: colors.goldInk },
  line: {
    position: 'absolute',
    bottom: 4 * W,
    alignSelf: 'center',
    width: 36,
    height: 2,
    borderRadius: 1,
    backgroundColor: colors.gold,
  },
});
