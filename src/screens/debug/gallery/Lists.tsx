import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { LetterList } from '../../../components/list/LetterList';
import { PagedListView } from '../../../components/list/PagedListView';
import { SwipeRow } from '../../../components/list/SwipeRow';
import { colors, type } from '../../../components/theme';
import { sleep } from '../../../core/sleep';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PagedList } from '../../../stores/paging/PagedList';
import { Sample } from './parts';
import { people } from './samples';

interface Entry {
  id: number;
  changed?: boolean;
}

const kinds: Record<string, (pos: number) => Promise<{ list: Entry[]; total: number }>> = {
  'Three pages': async (pos) => {
    await sleep(600);
    return { list: Array.from({ length: 10 }, (_, index) => ({ id: pos + index + 1 })), total: 30 };
  },
  // An object where a number is expected can't be rendered.
  'An odd record': async () => ({ list: [1, {} as number, 3].map((id) => ({ id })), total: 3 }),
  'Nothing there': async () => ({ list: [], total: 0 }),
  'First load': () => new Promise(() => {}),
  'First load failed': () => Promise.reject(new Error('lost')),
  'Second page failed': async (pos) => {
    if (pos) throw new Error('lost');
    return { list: Array.from({ length: 5 }, (_, index) => ({ id: index + 1 })), total: 30 };
  },
};

/** Shows how often the row was rendered, which must be once while its data is unchanged. */
const Row = ({ item }: { item: Entry }) => {
  const times = useRef(0);
  times.current += 1;
  return (
    <View style={[styles.row, item.id < 0 && styles.tall]}>
      <Text>{item.id}</Text>
      <Text style={styles.times}>{`drawn ${times.current}×`}</Text>
    </View>
  );
};

function Example({ load }: { load: (pos: number) => Promise<{ list: Entry[]; total: number }> }) {
  const [paged] = useState(() => new PagedList<Entry>({ load: ({ pos }) => load(pos) }));
  const addAbove = () => paged.insert({ id: -paged.list.length });
  const changeSecond = () => paged.update((row) => (row.id === 2 ? { ...row, changed: !row.changed } : row));
  return (
    <View style={styles.frame}>
      <View style={styles.buttons}>
        <Button text="Change the second row" outlined onPress={changeSecond} />
        <Button text="Add a row above" outlined onPress={addAbove} />
      </View>
      <PagedListView
        loads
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

const emptyTypes = Object.values(EmptyListIconType).filter((type) => typeof type === 'number');

const letters = ['A', 'L', 'M'].map((title, at) => ({ title, data: [people[at]] }));
const Friend = ({ item }: { item: (typeof people)[number] }) => (
  <View style={styles.row}>
    <Text>{item.nickname}</Text>
  </View>
);

export const Lists = () => (
  <>
    {Object.entries(kinds).map(([name, load]) => (
      <Sample key={name} name={name}>
        <Example load={load} />
      </Sample>
    ))}
    <Sample name="What an empty list may show">
      <View style={styles.icons}>
        {emptyTypes.map((type) => (
          <View key={type} style={styles.icon}>
            <EmptyList type={type} text={EmptyListIconType[type]} />
          </View>
        ))}
      </View>
    </Sample>
    <Sample name="By initials">
      <View style={styles.frame}>
        <LetterList
          groups={letters}
          Row={Friend}
          rowHeight={48}
          keyOf={({ id }) => id}
          empty={<EmptyList text="" />}
        />
      </View>
    </Sample>
    <SwipeRow
      height={56}
      action={translate('delete')}
      onAction={() => ui.toast('Deleted')}
      onPress={() => ui.toast('Opened', 'success')}
    >
      <Text style={styles.slide}>A row that slides to the left</Text>
    </SwipeRow>
  </>
);

const styles = StyleSheet.create({
  frame: { height: 364, borderWidth: 1, borderColor: colors.line },
  row: { height: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  buttons: { flexDirection: 'row' },
  tall: { height: 90 },
  icons: { flexDirection: 'row', flexWrap: 'wrap', overflow: 'hidden' },
  icon: { width: '33%', marginTop: -100, paddingBottom: 24 },
  slide: { padding: 16 },
  times: { marginLeft: 'auto', fontSize: type.tiny, color: colors.softWords },
});
