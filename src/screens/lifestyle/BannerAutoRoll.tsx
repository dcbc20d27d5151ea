import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { useScreen } from '../../components/screen/useScreen';
import { colors, Style, type, W } from '../../components/theme';
import { usePages } from '../../components/usePages';
import { config } from '../../core/config';
import { after } from '../../utils/after';

const { windowWidth: width } = Style.Constants;
const height = (width * 300) / 375;
const pause = 4000;

/**
 * An endless carousel. A copy of the last picture precedes the first one, and a copy of the first follows the
 * last. When a copy is reached, the carousel jumps to the original.
 */
export function BannerAutoRoll({ files }: { files: string[] }) {
  const [page, setPage] = useState(1);
  const [rolling, setRolling] = useState(true);
  const [held, setHeld] = useState(false);
  useScreen({ onFocus: () => setRolling(true), onBlur: () => setRolling(false) });
  const count = files.length;
  const shown = count > 1 ? [files[count - 1], ...files, files[0]] : files;

  const { scroller, turnTo } = usePages(count > 1 ? 1 : 0, (at) => {
    const real = at === 0 ? count : at > count ? 1 : at;
    if (real !== at) turnTo(real, false);
    setPage(real);
    setHeld(false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the pause starts again with each page
  useEffect(() => {
    if (count < 2 || !rolling || held) return;
    return after(pause, () => turnTo(page + 1));
  }, [count, page, rolling, held]);

  if (!count) return <View style={styles.none} />;
  return (
    <View>
      <ScrollView
        {...scroller}
        scrollEnabled={count > 1}
        onScrollBeginDrag={() => setHeld(true)}
        style={styles.banner}
      >
        {shown.map((file, at) => (
          <RemotePicture
            // biome-ignore lint/suspicious/noArrayIndexKey: the first and the last picture appear twice
            key={at}
            uri={file}
            thumb={config.imgSize.lifestyleImgScaleSize}
            style={styles.picture}
          />
        ))}
      </ScrollView>
      <View pointerEvents="none" style={StyleSheet.absoluteFill}>
        <Picture name="lifestyleBannerMask" width={width} height={height} />
      </View>
      <Text style={styles.count}>
        {page}/{count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  none: { height: 88 * W, backgroundColor: colors.nightField },
  banner: { height },
  picture: { width, height },
  count: {
    position: 'absolute',
    right: 16 * W,
    bottom: 12 * W,
    fontSize: type.small,
    color: colors.nightWords,
  },
});
