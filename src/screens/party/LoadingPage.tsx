import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { EarthLoading } from '../../components/list/EarthLoading';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { translate } from '../../i18n/translate';

interface Props {
  failed: boolean;
  onRetry: () => void;
  dark?: boolean;
}

/** Until a party has come, or when it doesn't: the way back, and the way to try again. */
export const LoadingPage = observer(({ failed, onRetry, dark }: Props) => (
  <Screen dark={dark}>
    {failed ? (
      <Tap onPress={onRetry}>
        <EmptyList type={EmptyListIconType.Network} text={translate('ClickReload').trim()} />
      </Tap>
    ) : (
      <View style={styles.middle}>
        <EarthLoading />
      </View>
    )}
  </Screen>
));

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
