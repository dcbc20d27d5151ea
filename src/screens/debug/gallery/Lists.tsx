import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { PagedListView } from '../../../components/list/PagedListView';
import { colors } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { PagedList, RefreshState } from '../../../stores/paging/PagedList';
import { Sample } from './parts';

interface Entry {
  id: number;
}

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

const kinds: Record<string, (pos: number) => Promise<{ list: Entry[]; total: number }>> = {
  'Three pages': async (pos) => {
    await wait(600);
    return { list: Array.from({ length: 10 }, (_, index) => ({ id: pos + index + 1 })), total: 30 };
  },
  'Nothing there': async () => ({ list: [], total: 0 }),
  'First load': () => new Promise(() => {}),
  'First load failed': () => Promise.reject(new Error('lost')),
  'Second page failed': async (pos) => {
    if (pos) throw new Error('lost');
    return { list: Array.from({ length: 5 }, (_, index) => ({ id: index + 1 })), total: 30 };
  },
};

const Row = ({ item }: { item: Entry }) => (
  <View style={styles.row}>
    <Text>{item.id}</Text>
  </View>
);

function Example({ load }: { load: (pos: number) => Promise<{ list: Entry[]; total: number }> }) {
  const [paged] = useState(() => new PagedList<Entry>({ load: ({ pos }) => load(pos) }));
  useEffect(() => {
    paged.load(RefreshState.FirstLoad);
  }, [paged]);
  return (
    <View style={styles.frame}>
      <PagedListView
        paged={paged}
        Row={Row}
        keyOf={({ id }) => id}
        empty={
          <EmptyList type={EmptyListIconType.People} text={translate('notReceivedFriendRequest').trim()} />
        }
      />
    </View>
  );
}

export const Lists = () =>
  Object.entries(kinds).map(([name, load]) => (
    <Sample key={name} name={name}>
      <Example load={load} />
    </Sample>
  ));

const styles = StyleSheet.create({
  frame: { height: 320, borderWidth: 1, borderColor: colors.hairline },
  row: { height: 48, paddingHorizontal: 16, justifyContent: 'center' },
});
