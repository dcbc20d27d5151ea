import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { EarthLoading } from '../list/EarthLoading';
import { Reload } from '../list/Reload';
import { Screen } from './Screen';

interface Props {
  /** Why it didn't come. */
  failure: unknown;
  onRetry: () => void;
  dark?: boolean;
}

/** Until what a page is about has come, or when it doesn't: the way back, and the way to try again or that it is gone. */
export const LoadingPage = observer(({ failure, onRetry, dark }: Props) => (
  <Screen dark={dark}>
    {failure ? (
      <Reload failure={failure} onPress={onRetry} />
    ) : (
      <View style={styles.middle}>
        <EarthLoading />
      </View>
    )}
  </Screen>
));

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
