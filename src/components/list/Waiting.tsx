import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { isGone } from '../../api/ApiFailure';
import { translate } from '../../i18n/translate';
import { Tap } from '../Tap';
import { EarthLoading } from './EarthLoading';
import { EmptyList, EmptyListIconType } from './EmptyList';

interface Props {
  /** Why loading failed. Without it, the content is still loading. */
  failure?: unknown;
  onRetry?: () => void;
  /** For a sheet, which has no room to spare. */
  tight?: boolean;
  dark?: boolean;
}

/**
 * Stands in for the content of a page, a list or a sheet: a globe while the content loads, then a way to try
 * again, or the message that the content no longer exists.
 */
export const Waiting = observer(({ failure, onRetry, tight, dark }: Props) => {
  if (!failure)
    return (
      <View role="status" aria-label={translate('_loading')} style={[styles.globe, tight && styles.tight]}>
        <EarthLoading />
      </View>
    );
  if (isGone(failure))
    return (
      <EmptyList tight={tight} dark={dark} type={EmptyListIconType.File} text={translate('noLongerThere')} />
    );
  return (
    <Tap onPress={onRetry}>
      <EmptyList
        tight={tight}
        dark={dark}
        type={EmptyListIconType.Network}
        text={translate('ClickReload').trim()}
      />
    </Tap>
  );
});

// While loading, the globe turns at the height where the picture appears if loading fails.
const styles = StyleSheet.create({
  globe: { alignItems: 'center', paddingTop: 128, paddingBottom: 61 },
  tight: { paddingTop: 32, paddingBottom: 69 },
});
