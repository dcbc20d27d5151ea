import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../components/Backdrop';
import { LocalPicture } from '../../components/Picture';
import { useScreen } from '../../components/screen/useScreen';
import { row, W } from '../../components/theme';
import type { I18nAssetKey } from '../../core/asset';
import { translate } from '../../i18n/translate';
import { PressImageButton } from './PressImageButton';

interface Props {
  titleImg: I18nAssetKey;
  /** Rendered at the right end of the header. */
  right?: ReactNode;
}

/** The header of the animal game's list pages. */
export function AnimalsGameHeader({ titleImg, right }: Props) {
  const screen = useScreen();
  const { top } = useSafeAreaInsets();
  const height = top + 50 * W;
  return (
    <View style={[styles.bar, { height, paddingTop: top }]}>
      {/* One point higher: it may meet the body's picture between two pixels. */}
      <Backdrop stretch name="gameRecordBg_header" height={height + 1} />
      <View style={styles.side}>
        <PressImageButton
          label={translate('backApp')}
          autoImage="animals_game_backBtn"
          pressInImage="animals_game_backBtnClick"
          onPress={() => screen.close()}
        />
      </View>
      <LocalPicture name={titleImg} height={22 * W} />
      <View style={[styles.side, styles.end]}>{right}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, justifyContent: 'space-between' },
  side: { width: 116 * W, paddingHorizontal: 16 * W, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
});
