import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type FileCacheType, FileType } from '../../core/enums';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { motion } from '../../platform/motion';
import { clamp } from '../../utils/clamp';
import { useAnimatedValue } from '../motion';
import { useIsFront } from '../screen/useIsFront';
import { useScreen } from '../screen/useScreen';
import { colors, Style } from '../theme';
import { FilmPage } from './FilmPage';
import { PicturePage } from './PicturePage';
import type { MediaItem } from './types';
import { type Fingers, useFingers } from './useFingers';
import { drag, enlarged, fitted, type Place, type Size, type Sizes, turn, whole, zoom } from './zoom';

interface Props<Item> {
  items: Item[];
  index?: number;
  /** The suffix of the thumbnail that lists have shown: it fills the page until the picture has loaded. */
  thumb?: string;
  cacheType?: FileCacheType;
  /** Films get a back button, the time and a slider, and a tap on a picture closes the page. */
  controls?: boolean;
  /** Shown beside a film's back button. */
  corner?: ReactNode;
  onPress?: () => void;
  onLongPress?: (item: Item) => void;
  onChange?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

const flick = Style.Constants.isIos ? 0.7 : 0.1;
const driver = { useNativeDriver: motion.nativeDriver };

/**
 * Pictures and films over the whole page: dragged sideways, zoomed, tapped. Only the current one and its
 * neighbours are mounted.
 */
export function MediaPager<Item extends MediaItem>(props: Props<Item>) {
  const screen = useScreen();
  const { items, controls = false, onPress, onLongPress, onChange, style } = props;
  const [current, setCurrent] = useState(props.index ?? 0);
  const [size, setSize] = useState<Size>({ width: 0, height: 0 });
  const [bars, setBars] = useState(false);
  const isFront = useIsFront();

  const strip = useAnimatedValue();
  const [look] = useState(() => ({
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }));
  /** Where the picture is now, and where it and the fingers were when the touch began. */
  const hold = useRef({ place: whole, beyond: 0, from: whole, fingers: { x: 0, y: 0, apart: 0 } }).current;

  /** The sizes of the loaded pictures, by their addresses. */
  const pictures = useRef(new Map<string, Size>()).current;

  const put = (place: Place) => {
    hold.place = place;
    for (const key of ['scale', 'x', 'y'] as const) look[key].setValue(place[key]);
  };
  const settle = (index: number) => {
    hold.beyond = 0;
    const toValue = -index * size.width;
    if (motion.reduced()) strip.setValue(toValue);
    else Animated.spring(strip, { ...driver, toValue, friction: 9 }).start();
  };
  const go = (to: number) => {
    const next = clamp(to, 0, items.length - 1);
    settle(next);
    if (next === current) return;
    put(whole);
    setBars(false);
    setCurrent(next);
    onChange?.(next);
  };

  const jump = (index: number) => {
    setCurrent(index);
    strip.setValue(-index * size.width);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new size of the page moves the strip
  useLayoutEffect(() => jump(current), [size.width]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a parent that follows `onChange` passes the index that is already shown
  useLayoutEffect(() => {
    if (props.index !== undefined && props.index !== current) jump(props.index);
  }, [props.index]);

  const item = items[current];
  const sizes = (): Sizes => ({ page: size, picture: fitted(pictures.get(item.file_url) ?? size, size) });
  const fromMiddle = ({ x, y }: { x: number; y: number }) => ({
    x: x - size.width / 2,
    y: y - size.height / 2,
  });
  const handlers = useFingers({
    onHold(fingers: Fingers) {
      strip.stopAnimation();
      Object.assign(hold, { from: hold.place, fingers });
    },
    onMove({ x, y, apart }) {
      const { from, fingers } = hold;
      const scale = apart && fingers.apart ? from.scale * (apart / fingers.apart) : from.scale;
      const zoomed = zoom(from, scale, fromMiddle(fingers), sizes());
      const { place, beyond } = drag(zoomed, x - fingers.x, y - fingers.y, sizes());
      put(place);
      hold.beyond = apart ? 0 : beyond;
      strip.setValue(-current * size.width + hold.beyond);
    },
    // A flick in a zoomed picture doesn't turn the page: the member is probably looking around in it.
    onRelease: (speed) =>
      go(current + turn(hold.beyond, hold.place.scale > 1 ? 0 : speed, size.width, flick)),
    onTap() {
      if (controls && item.type !== FileType.Video) screen.close();
      else {
        setBars(!bars);
        onPress?.();
      }
    },
    onDoubleTap: (at) => put(hold.place.scale > 1 ? whole : enlarged(fromMiddle(at), sizes())),
    onLongPress: () => onLongPress?.(item),
  });
  const keys: Record<string, () => void> = {
    ArrowLeft: () => go(current - 1),
    ArrowRight: () => go(current + 1),
  };

  return (
    <View
      {...handlers}
      onKeyDown={({ key }) => keys[key]?.()}
      role="group"
      tabIndex={0}
      aria-label={format(translate('mediaPlace'), {
        index: String(current + 1),
        total: String(items.length),
      })}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      style={[styles.pager, style]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { transform: [{ translateX: strip }] }]}>
        {size.width > 0 &&
          [current - 1, current, current + 1].map((at) => {
            const one = items[at];
            if (!one) return null;
            const isCurrent = at === current;
            const isFilm = one.type === FileType.Video;
            const Page = isFilm ? FilmPage : PicturePage;
            const { scale, x, y } = look;
            return (
              <Animated.View
                key={`${at} ${one.file_url}`}
                // A picture gets no touches of its own: a browser would start to drag it away.
                pointerEvents={isFilm ? 'auto' : 'none'}
                style={[
                  styles.page,
                  { ...size, left: at * size.width },
                  isCurrent && { transform: [{ translateX: x }, { translateY: y }, { scale }] },
                ]}
              >
                <Page
                  item={one}
                  thumb={props.thumb}
                  cacheType={props.cacheType}
                  active={isCurrent && isFront}
                  controls={controls}
                  corner={props.corner}
                  bars={bars && isCurrent}
                  onPicture={(loaded) => pictures.set(one.file_url, loaded)}
                />
              </Animated.View>
            );
          })}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  pager: {
    flex: 1,
    overflow: 'hidden',
    backgroundColor: colors.night,
    // The browser itself must neither scroll nor zoom in the viewer.
    touchAction: 'none',
    outlineStyle: 'none' as 'solid',
  },
  page: { position: 'absolute', top: 0 },
});
