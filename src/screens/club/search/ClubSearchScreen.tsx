import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { TabBar } from '../../../components/controls/TabBar';
import { Field } from '../../../components/form/Field';
import { KeptPage } from '../../../components/KeptPage';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, edge, row, touch, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { ClubSearchType } from '../../../stores/club/ClubListStore';
import { dateFormat } from '../../../utils/time/dateFormat';
import { ClubSearchList } from './ClubSearchList';

const tabs = [
  { text: 'newestClub', type: ClubSearchType.Newest },
  { text: 'mostWealthyClub', type: ClubSearchType.Wealthiest },
] as const;

/** Milliseconds after the last letter before the search starts. */
const pause = 500;

/** The newest and the most generous clubs, or the clubs that match a searched name. */
export default observer(function ClubSearchScreen() {
  const screen = useScreen();
  const [searching, setSearching] = useState(false);
  const [text, setText] = useState('');
  const field = useRef<TextInput>(null);
  const wanted = useRef('');

  const type = async (next: string) => {
    setText(next);
    wanted.current = next;
    await dateFormat.runLeastLimit(pause);
    if (wanted.current !== next) return; // the text has changed meanwhile, or the search was cancelled
    setSearching(next !== '');
    if (!next) return;
    createStores().clubListStore.result[ClubSearchType.ByName].loadFor(next.trim());
  };
  const cancel = () => {
    field.current?.blur();
    wanted.current = '';
    setText('');
    setSearching(false);
  };

  const bar = (
    <View style={styles.bar}>
      <Tap label={translate('backApp')} onPress={() => screen.close()} style={styles.back}>
        <Picture name="icon_grey_back" size={20 * W} />
      </Tap>
      <View style={styles.field}>
        <Picture name="searchIcon" size={14 * W} tint={colors.softWords} />
        <Field
          ref={field}
          value={text}
          onChangeText={type}
          returnKeyType="search"
          placeholder={translate('enterNameOfClub')}
          style={styles.input}
        />
      </View>
      {searching && (
        <Tap onPress={cancel}>
          <Text style={styles.cancel}>{translate('callCancel')}</Text>
        </Tap>
      )}
    </View>
  );

  return (
    <Screen title={translate('joinClub')} header={bar}>
      {searching ? <ClubSearchList waits searchType={ClubSearchType.ByName} /> : <Tabs />}
    </Screen>
  );
});

/**
 * The newest and the most generous clubs, in two tabs. Tabs change by touch only, not by swiping, and a
 * hidden list keeps its state.
 */
const Tabs = observer(() => {
  const [shown, setShown] = useState(0);
  return (
    <>
      <TabBar tabs={tabs.map(({ text }) => ({ text: translate(text) }))} active={shown} onChange={setShown} />
      {tabs.map(({ type }, index) => (
        <KeptPage key={type} shown={index === shown}>
          <ClubSearchList searchType={type} />
        </KeptPage>
      ))}
    </>
  );
});

const styles = StyleSheet.create({
  bar: { ...row, height: 52 * W, paddingRight: edge, gap: 4 * W },
  back: { minWidth: touch, height: touch, justifyContent: 'center', paddingLeft: edge },
  field: {
    ...row,
    flex: 1,
    height: 36 * W,
    columnGap: 8 * W,
    paddingHorizontal: 14 * W,
    borderRadius: 18 * W,
    backgroundColor: colors.card,
  },
  input: { flex: 1, height: 36 * W, paddingVertical: 0, fontSize: 14 * W },
  cancel: { fontSize: 15 * W, color: colors.words },
});
