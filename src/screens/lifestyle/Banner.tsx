import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { RemotePicture } from '../../components/RemotePicture';
import { useScreen } from '../../components/screen/useScreen';
import { colors, Style, type, W } from '../../components/theme';
import { config } from '../../core/config';

const { windowWidth: width } = Style.Constants;
const height = (width * 300) / 375;
const pause = 4000;
const settled = 120;

/**
 * Pictures that take turns without an end: before the first stands a copy of the last, behind the last one of the
 * first, and whoever arrives at a copy is moved to the picture itself.
 */
export function Banner({ files }: { files: string[] }) {
  const scroller = useRef<ScrollView>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [page, setPage] = useState(1);
  const [rolling, setRolling] = useState(true);
  useScreen({ onFocus: () => setRolling(true), onBlur: () => setRolling(false) });
  const count = files.length;
  const shown = count > 1 ? [files[count - 1], ...files, files[0]] : files;

  const [goTo] = useState(() => (next: number, animated: boolean) => {
    scroller.current?.scrollTo({ x: next * width, animated });
  });
  useEffect(() => {
    if (count < 2 || !rolling) return;
    const turn = setTimeout(() => goTo(page + 1, true), pause);
    return () => clearTimeout(turn);
  }, [count, page, rolling, goTo]);
  useEffect(() => () => clearTimeout(timer.current), []);

  const rest = (x: number) => {
    const at = Math.round(x / width);
    const real = at === 0 ? count : at > count ? 1 : at;
    if (real !== at) goTo(real, false);
    setPage(real);
  };

  if (!count) return <View style={styles.none} />;
  return (
    <View>
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        scrollEnabled={count > 1}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onLayout={() => count > 1 && goTo(page, false)}
        onScroll={({ nativeEvent }) => {
          clearTimeout(timer.current);
          timer.current = setTimeout(rest, settled, nativeEvent.contentOffset.x);
        }}
        style={styles.banner}
      >
        {shown.map((file, at) => (
          <RemotePicture
            // biome-ignore lint/suspicious/noArrayIndexKey: the first and the last are there twice
            key={at}
            uri={file}
            thumb={config.imgSize.lifestyleImgScaleSize}
            style={styles.picture}
          />
        ))}
      </ScrollView>
      <View pointerEvents="none" style={styles.shade} />
      <Text style={styles.count}>
        {page}/{count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  none: { height: 88 * W, backgroundColor: colors.slate },
  banner: { height },
  picture: { width, height },
  shade: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 110 * W,
    experimental_backgroundImage: 'linear-gradient(rgba(0,0,0,0.45), rgba(0,0,0,0))',
  },
  count: { position: 'absolute', right: 16 * W, bottom: 12 * W, fontSize: type.small, color: colors.white },
});
