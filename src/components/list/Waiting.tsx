import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { isGone } from '../../api/ApiFailure';
import { translate } from '../../i18n/translate';
import { Tap } from '../Tap';
import { colors, type, W } from '../theme';
import { EarthLoading } from './EarthLoading';
import { EmptyList, EmptyListIconType } from './EmptyList';

interface Props {
  /** Why loading failed. Without it, the content is still loading. */
  failure?: unknown;
  onRetry?: () => void;
  /** What is being loaded, where the member might take the wait for an empty page. */
  text?: string;
  /** For a sheet, which has no room to spare. */
  tight?: boolean;
  dark?: boolean;
}

/**
 * Stands in for the content of a page, a list or a sheet: a globe while the content loads, then a way to try
 * again, or the message that the content no longer exists.
 */
export const Waiting = observer(({ failure, onRetry, text, tight, dark }: Props) => {
  if (!failure)
    return (
      <View
        role="status"
        aria-label={text ?? translate('_loading')}
        style={[styles.globe, tight && styles.tight]}
      >
        <EarthLoading />
        {text && <Text style={styles.text}>{text}</Text>}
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
  text: { marginTop: 16 * W, fontSize: type.body, color: colors.softWords },
  tight: { paddingTop: 32, paddingBottom: 69 },
});
