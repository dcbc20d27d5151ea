import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { Friend } from '../../models/friend';
import { entryHeight, FriendRequestEntry } from './FriendRequestEntry';
import { FriendRow, rowHeight } from './FriendRow';

type Section = { title: string; data: Friend[] };

const headingHeight = 38;

/** Positions are known without measuring: the letters at the edge reach rows that were never drawn. */
function placeOf(sections: Section[] | null, index: number) {
  let offset = entryHeight;
  let left = index;
  for (const { data } of sections ?? []) {
    if (left === 0) return { index, offset, length: headingHeight };
    if (left <= data.length)
      return { index, offset: offset + headingHeight + (left - 1) * rowHeight, length: rowHeight };
    offset += headingHeight + data.length * rowHeight;
    left -= data.length + 1;
    if (left === 0) return { index, offset, length: 0 }; // the foot of the section
    left -= 1;
  }
  return { index, offset, length: 0 };
}

const draw = ({ item }: { item: Friend }) => <FriendRow friend={item} />;
const heading = ({ section }: { section: Section }) => (
  <Text role="heading" style={styles.letter}>
    {section.title}
  </Text>
);

/** The member's friends by their initials, as the service groups them. */
export const FriendSectionList = observer(() => {
  const list = useRef<SectionList<Friend, Section>>(null);
  const groups = createStores().selfStore.friendList?.list ?? [];
  const sections = groups.map(({ group, items }) => ({ title: group, data: items }));
  const show = (sectionIndex: number) =>
    list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, animated: false, viewOffset: 0 });
  return (
    <View style={styles.page}>
      <SectionList
        ref={list}
        sections={sections}
        renderItem={draw}
        renderSectionHeader={heading}
        keyExtractor={({ user_id }) => user_id}
        stickySectionHeadersEnabled
        initialNumToRender={50}
        getItemLayout={placeOf as never} // its type names the sections' rows
        ListHeaderComponent={<FriendRequestEntry />}
        ListEmptyComponent={
          <EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />
        }
        ListFooterComponent={<View style={styles.belowTabs} />}
      />
      <View style={styles.letters} pointerEvents="box-none">
        {sections.map(({ title }, sectionIndex) => (
          // At once under the finger; the press itself counts for quick taps and for keys.
          <Tap
            key={title}
            hitSlop={0}
            onPressIn={() => show(sectionIndex)}
            onPress={() => show(sectionIndex)}
          >
            <Text style={styles.index}>{title}</Text>
          </Tap>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1 },
  letter: {
    height: headingHeight,
    lineHeight: headingHeight,
    paddingHorizontal: 16 * W,
    fontSize: 16,
    color: colors.grey,
    backgroundColor: colors.white,
  },
  letters: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 30, justifyContent: 'center' },
  index: { paddingVertical: 1, fontSize: 12 * W, fontWeight: '700', textAlign: 'center', color: colors.grey },
  belowTabs: { height: 50 + 52 * W },
});
