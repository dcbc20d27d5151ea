import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { SectionList, StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { Friend } from '../../models/friend';
import { FriendRequestEntry } from './FriendRequestEntry';
import { FriendRow } from './FriendRow';

type Section = { title: string; data: Friend[] };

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
        ListHeaderComponent={<FriendRequestEntry />}
        ListEmptyComponent={
          <EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />
        }
        ListFooterComponent={<View style={styles.belowTabs} />}
        onScrollToIndexFailed={() => {}} // not drawn that far yet
      />
      <View style={styles.letters} pointerEvents="box-none">
        {sections.map(({ title }, sectionIndex) => (
          <Tap
            key={title}
            hitSlop={0}
            onPressIn={() =>
              list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, animated: false, viewOffset: 0 })
            }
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
    height: 38,
    lineHeight: 38,
    paddingHorizontal: 16 * W,
    fontSize: 16,
    color: colors.grey,
    backgroundColor: colors.white,
  },
  letters: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 30, justifyContent: 'center' },
  index: { paddingVertical: 1, fontSize: 12 * W, fontWeight: '700', textAlign: 'center', color: colors.grey },
  belowTabs: { height: 50 + 52 * W },
});
