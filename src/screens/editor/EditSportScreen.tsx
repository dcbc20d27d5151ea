import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { userApi } from '../../api/userApi';
import { Button } from '../../components/Button';
import { Chip } from '../../components/controls/Chip';
import { Heading } from '../../components/Heading';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { PageScroll } from '../../components/screen/TickerRoom';
import { W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import type { Sport } from '../../models/user';
import { confirmDiscard } from '../../services/overlay/leaving';

const most = 5;

/** Up to five favourite sports, in the order in which they were chosen. */
export default observer(function EditSportScreen({ route, answer }: PageProps<'EditSportScreen'>) {
  const { selfStore } = createStores();
  const [chosen, setChosen] = useState(route.params.sports);
  const idsOf = (sports: Sport[]) => sports.map(({ id }) => id).join();
  const isChanged = idsOf(chosen) !== idsOf(route.params.sports);
  const [failure, again] = useLoad(() => userApi.getSportList().then(selfStore.updateSportList), [selfStore]);
  if (!selfStore.sportlist.length) return <LoadingPage failure={failure} onRetry={again} />;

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
    <Screen question={isChanged && confirmDiscard}>
      <PageScroll>
        <Heading text={translate('sportText')} />
        <View style={styles.chips}>
          {(selfStore.sportlist as Sport[]).map((sport) => {
            const isChosen = chosen.some(({ id }) => id === sport.id);
            return (
              <Chip
                key={sport.id}
                role="checkbox"
                chosen={isChosen}
                onPress={() => toggle(sport)}
                text={inChinese() ? sport.ch_title : sport.en_title}
              />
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
  button: { margin: 16 * W, marginTop: 32 * W },
});
