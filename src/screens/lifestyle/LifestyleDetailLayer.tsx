import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, type View } from 'react-native';
import { move, useAnimatedValue } from '../../components/motion';
import type { Rect } from '../../components/overlay/layer';
import { useWhileFront } from '../../components/screen/useScreen';
import { TouchGuard } from '../../components/TouchGuard';
import { colors, Style } from '../../components/theme';
import { createStores } from '../../core/registry';
import { detailOf, type LifestyleMerchant } from '../../models/lifestyle';
import { backButton } from '../../platform/backButton';
import { focus } from '../../platform/focus';
import { MerchantPage } from './MerchantPage';

const { windowWidth, windowHeight } = Style.Constants;
const growing = 420;
const shrinking = 300;

interface Props {
  id: LifestyleMerchant['id'];
  /** The position of the place's card, from which the details expand. */
  from: Rect;
  close: () => void;
}

/**
 * The details of a place, which expand from its card in the list and collapse into it. Pages that the details
 * open are shown above them.
 */
export const LifestyleDetailLayer = observer(({ id, from, close }: Props) => {
  const { lifestyleListStore: store } = createStores();
  const progress = useAnimatedValue();
  const layer = useRef<View>(null);
  useLayoutEffect(() => focus.enter(layer.current), []);
  useLayoutEffect(() => {
    store.openLayer(id);
    return () => store.closeLayer();
  }, [store, id]);
  useEffect(() => move(progress, 1, growing), [progress]);
  const [closing, setClosing] = useState(false);
  const shrink = () => {
    setClosing(true);
    move(progress, 0, shrinking, close);
  };
  useWhileFront(() =>
    backButton.listen(() => {
      shrink();
      return true;
    }),
  );

  const merchant = store.merchant(id);
  const isListed = merchant !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: closes when the merchant is no longer listed
  useEffect(() => {
    if (!isListed) close();
  }, [isListed]);
  if (!merchant) return null;
  const between = (start: number, end = 0) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  const size = from.width / windowWidth;
  // The card shows the top of the page; the rest is revealed while it expands.
  const hidden = windowHeight - from.height / size;
  return (
    <TouchGuard state={closing} ms={growing} pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <Animated.View
        ref={layer}
        role="dialog"
        aria-label={merchant.info.name}
        tabIndex={-1}
        style={[
          styles.layer,
          {
            opacity: progress.interpolate({ inputRange: [0, 0.2, 1], outputRange: [0, 1, 1] }),
            transform: [
              { translateX: between(from.x) },
              { translateY: between(from.y) },
              { scale: between(size, 1) },
            ],
          },
        ]}
      >
        <Animated.View style={[styles.window, { transform: [{ translateY: between(-hidden) }] }]}>
          <Animated.View style={[styles.page, { transform: [{ translateY: between(hidden) }] }]}>
            <MerchantPage detail={detailOf(merchant)} merchant={merchant} leave={shrink} />
          </Animated.View>
        </Animated.View>
      </Animated.View>
    </TouchGuard>
  );
});

const styles = StyleSheet.create({
  layer: {
    width: windowWidth,
    height: windowHeight,
    transformOrigin: 'top left',
    outlineStyle: 'none' as 'solid',
  },
  window: { flex: 1, overflow: 'hidden' },
  page: { flex: 1, backgroundColor: colors.page },
});
