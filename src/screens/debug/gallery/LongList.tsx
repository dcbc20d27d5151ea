import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PagedListView } from '../../../components/list/PagedListView';
import { colors, Style, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { UserNameLine } from '../../../components/user/UserNameLine';
import { PagedList } from '../../../stores/paging/PagedList';
import { people } from './samples';

const ROWS = 5000;

const members = Array.from({ length: ROWS }, (_, index) => ({
  ...people[index % people.length],
  id: String(index + 1),
  words: 'Shall we meet at the river tomorrow? '.repeat(1 + (index % 3)),
}));

type Member = (typeof members)[number];

const Row = observer(({ item }: { item: Member }) => (
  <View style={styles.row}>
    <UserAvatar user={item} size={46 * W} vip="right" />
    <View style={styles.words}>
      <UserNameLine user={item} nameStyle={styles.name} />
      <Text>{`${item.id}. ${item.words}`}</Text>
    </View>
  </View>
));

/** Five thousand rows, to measure how a long list scrolls. */
export function LongList() {
  const [paged] = useState(
    () => new PagedList<Member>({ limit: ROWS, load: async () => ({ list: members, total: ROWS }) }),
  );
  return (
    <View style={styles.frame}>
      <PagedListView loads paged={paged} Row={Row} keyOf={({ id }) => id} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { height: Style.Constants.windowHeight - 90 * W },
  row: { flexDirection: 'row', gap: 14 * W, padding: 12 * W },
  words: { flex: 1, gap: 6 * W },
  name: { color: colors.words },
});
