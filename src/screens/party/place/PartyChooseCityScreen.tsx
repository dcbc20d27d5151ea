import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { EmptyList } from '../../../components/list/EmptyList';
import { LetterList } from '../../../components/list/LetterList';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, lineBelow, W } from '../../../components/theme';
import type { PageProps } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { TwoTabs } from '../lists/TwoTabs';
import { type City, type CityTab, cityTables, nameOf } from './cityTables';
import { SearchField } from './SearchField';
import type { Area } from './usePlaceSearch';

const rowHeight = 50 * W;

/** The choice of the city in which to search for a place. */
export default observer(function PartyChooseCityScreen({ answer }: PageProps<'PartyChooseCityScreen'>) {
  const [rows] = useState(() => ({ tab1: rowOf(1, answer), tab2: rowOf(2, answer) }));
  const [index, setIndex] = useState<0 | 1>(0);
  const [text, setText] = useState('');
  /** The submitted search text. Typing alone doesn't filter the list. */
  const [sought, setSought] = useState('');
  const type = (typed: string) => {
    setText(typed);
    if (!typed) setSought('');
  };
  return (
    <Screen>
      <SearchField
        value={text}
        onChangeText={type}
        onSearch={() => setSought(text.trim())} // keyboards add a blank to what they suggest
        placeholder={translate('inputCityForSearch')}
      />
      <TwoTabs
        titles={[translate('inland'), translate('internationalandHMT')]}
        titleWidth={140}
        pages={[
          <PartyCityTab key="tab1" tab="tab1" Row={rows.tab1} sought={sought} />,
          <PartyCityTab key="tab2" tab="tab2" Row={rows.tab2} sought={sought} />,
        ]}
        index={index}
        onIndex={setIndex}
      />
    </Screen>
  );
});

const rowOf = (type: Area['type'], choose: (area: Area) => void) =>
  observer(({ item }: { item: City }) => (
    <Tap rest={1000} onPress={() => choose({ city: item.chinese, type })} style={styles.row}>
      <Text numberOfLines={2} style={styles.name}>
        {nameOf(item)}
      </Text>
    </Tap>
  ));

interface Props {
  tab: CityTab;
  Row: ReturnType<typeof rowOf>;
  sought: string;
}

const PartyCityTab = observer(({ tab, Row, sought }: Props) => {
  const groups = useMemo(
    () => cityTables()[tab].map(({ letter, cities }) => ({ title: letter, data: cities })),
    [tab],
  );
  const nothing = <EmptyList text={translate('NoFindSearchCity')} />;
  if (!sought)
    return (
      <LetterList
        groups={groups}
        Row={Row}
        rowHeight={rowHeight}
        keyOf={({ chinese }) => chinese}
        empty={nothing}
      />
    );
  return (
    <FlatList
      data={groups.flatMap(({ data }) => data).filter((city) => nameOf(city).includes(sought))}
      keyExtractor={({ chinese }) => chinese}
      renderItem={({ item }) => <Row item={item} />}
      ListEmptyComponent={nothing}
    />
  );
});

const styles = StyleSheet.create({
  row: { ...lineBelow, height: rowHeight, justifyContent: 'center', marginLeft: 16 * W, marginRight: 36 * W },
  name: { fontSize: 16 * W, color: colors.words },
});
