import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ImageBackground, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Asset } from '../../core/asset';
import { translate } from '../../i18n/translate';
import { Picture } from '../Picture';
import { useScreen } from '../screen/useScreen';
import { Tap } from '../Tap';
import { across, centred, touch, W } from '../theme';

/** The back button, on a shade that keeps it visible over any picture. */
export const TopBar = observer(({ corner }: { corner?: ReactNode }) => {
  const screen = useScreen();
  const { top } = useSafeAreaInsets();
  return (
    <ImageBackground
      source={Asset.play_video_top_bg}
      style={[styles.bar, { height: 112 * W + top, paddingTop: top + 8 * W }]}
    >
      <Tap label={translate('backApp')} style={styles.button} onPress={() => screen.close()}>
        <Picture name="icon_white_back" size={20 * W} />
      </Tap>
      {corner}
    </ImageBackground>
  );
});

const styles = StyleSheet.create({
  bar: {
    ...across,
    top: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    paddingHorizontal: 8 * W,
  },
  button: { ...centred, width: touch, height: touch },
});
