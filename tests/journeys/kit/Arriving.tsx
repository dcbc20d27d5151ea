import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { Text, View } from 'react-native';
import { PagedListView } from '../../../src/components/list/PagedListView';
import { RowList } from '../../../src/components/list/RowList';
import { useBubble } from '../../../src/components/overlay/useBubble';
import { Tap } from '../../../src/components/Tap';
import { RefreshState } from '../../../src/stores/paging/PagedList';

const state = observable(
  { names: ['Ann', 'Bea', 'Cleo'], hasNotice: false, pressed: '' },
  {},
  { deep: false },
);

/** Changes the page as an event of the service would. */
Object.assign(globalThis, { arrive: (change: object) => runInAction(() => Object.assign(state, change)) });

const Control = ({ text, onPress }: { text: string; onPress?: () => void }) => (
  <Tap
    label={text}
    onPress={() => {
      onPress?.();
      runInAction(() => {
        state.pressed += `${text}. `;
      });
    }}
    style={{ height: 50, width: 160, justifyContent: 'center' }}
  >
    <Text>{text}</Text>
  </Tap>
);

/** A row that can be pressed, with a heart, and a menu that opens beside it. */
function Row({ item: { name } }: { item: { name: string } }) {
  const row = useRef<View>(null);
  const bubble = useBubble();
  const menu = () =>
    bubble(row.current, () => (
      <View>
        <Control text={`10 for ${name}`} />
        <Control text={`99 for ${name}`} />
      </View>
    ));
  return (
    <View ref={row} style={{ flexDirection: 'row' }}>
      <Control text={`Open ${name}`} />
      <Control text={`Like ${name}`} onPress={menu} />
    </View>
  );
}

const rows = (list: string) => state.names.map((name) => ({ name: `${name} ${list}` }));

/** Rows and buttons that change places while somebody presses them, and what was pressed. */
export default observer(function Arriving() {
  return (
    <>
      <Text testID="pressed">{state.pressed}</Text>
      <View style={{ height: 200 }}>
        <PagedListView
          paged={{ list: rows('above'), refreshState: RefreshState.NoMoreData, load() {} }}
          Row={Row}
          keyOf={({ name }) => name}
          footerTexts={{ noMoreData: '' }}
        />
      </View>
      <View style={{ height: 200 }}>
        <RowList
          data={rows('below')}
          renderItem={({ item }) => <Row item={item} />}
          keyExtractor={({ name }) => name}
        />
      </View>
      {state.hasNotice && <View style={{ height: 50 }} />}
      <Control text="Pay 990" />
      <Control text="Look" />
    </>
  );
});
