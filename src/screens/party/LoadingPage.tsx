import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { EarthLoading } from '../../components/list/EarthLoading';
import { Reload } from '../../components/list/Reload';
import { Screen } from '../../components/screen/Screen';

interface Props {
  failed: boolean;
  onRetry: () => void;
  dark?: boolean;
}

/** Until a party has come, or when it doesn't: the way back, and the way to try again. */
export const LoadingPage = observer(({ failed, onRetry, dark }: Props) => (
  <Screen dark={dark}>
    {failed ? (
      <Reload onPress={onRetry} />
    ) : (
      <View style={styles.middle}>
        <EarthLoading />
      </View>
    )}
  </Screen>
));

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
