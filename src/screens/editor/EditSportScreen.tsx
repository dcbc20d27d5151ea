import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { userApi } from '../../api/userApi';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { PageScroll } from '../../components/screen/TickerRoom';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import type { Sport } from '../../models/user';

const most = 5;

/** Up to five favourite sports, in the order in which they were chosen. */
export default observer(function EditSportScreen({ route, answer }: PageProps<'EditSportScreen'>) {
  const { title = translate('sportText'), sports } = route.params;
  const { selfStore } = createStores();
  const [chosen, setChosen] = useState<Sport[]>(sports ?? []);
  useEffect(() => {
    userApi.getSportList().then(
      (list) => selfStore.updateSportList(list),
      () => {}, // the last list will do
    );
  }, [selfStore]);

  const toggle = (sport: Sport) => {
    const others = chosen.filter(({ id }) => id !== sport.id);
    if (others.length < chosen.length) setChosen(others);
    else if (chosen.length >= most) ui.toast(translate('selectSportTip'));
    else setChosen([...chosen, sport]);
  };
  const save = () => {
    answer(chosen);
  };
  return (
    <Screen>
      <PageScroll>
        <Heading text={title} />
        <View style={styles.chips}>
          {((selfStore.sportlist ?? []) as Sport[]).map((sport) => {
            const isChosen = chosen.some(({ id }) => id === sport.id);
            return (
              <Tap
                key={sport.id}
                role="checkbox"
                aria-checked={isChosen}
                hitSlop={4}
                onPress={() => toggle(sport)}
                style={[styles.chip, isChosen && styles.gold]}
              >
                <Text style={[styles.text, isChosen && styles.white]}>
                  {inChinese() ? sport.ch_title : sport.en_title}
                </Text>
              </Tap>
            );
          })}
        </View>
        <Button text={translate('save')} disabled={!chosen.length} onPress={save} style={styles.button} />
      </PageScroll>
    </Screen>
  );
});

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 * W, paddingHorizontal: 16 * W },
  chip: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: 18 * W,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors.line,
  },
  gold: { borderColor: colors.goldFill, backgroundColor: colors.goldFill },
  text: { fontSize: type.body, color: colors.words },
  white: { color: colors.nightWords },
  button: { margin: 16 * W, marginTop: 32 * W },
});
