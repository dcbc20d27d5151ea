import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ApiFailure } from '../../api/ApiFailure';
import { EarthLoading } from '../../components/list/EarthLoading';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { translate } from '../../i18n/translate';

export type Missing = 'gone' | 'unreached';

export const missingAfter = (failure: unknown): Missing =>
  failure instanceof ApiFailure && failure.status === 404 ? 'gone' : 'unreached';

interface Props {
  /** Nothing while the club is on its way. */
  missing?: Missing;
  onReload: () => void;
}

/** In place of a club's page, while there is nothing to show on it. */
export const NoClub = observer(({ missing, onReload }: Props) => {
  const isGone = missing === 'gone';
  return (
    <Screen>
      {missing ? (
        <Tap disabled={isGone} onPress={onReload}>
          <EmptyList
            type={isGone ? EmptyListIconType.People : EmptyListIconType.Network}
            text={translate(isGone ? 'noClubMatched2' : 'ClickReload').trim()}
          />
        </Tap>
      ) : (
        <View style={styles.loading}>
          <EarthLoading />
        </View>
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({ loading: { alignItems: 'center', paddingTop: 160 } });
