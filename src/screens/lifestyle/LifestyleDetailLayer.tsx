import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { move, useProgress } from '../../components/motion';
import type { Rect } from '../../components/overlay/layer';
import { colors, Style } from '../../components/theme';
import { createStores } from '../../core/registry';
import type { LifestyleMerchant } from '../../models/lifestyle';
import { MerchantPage } from './MerchantPage';

const { windowWidth, windowHeight } = Style.Constants;
const growing = 420;
const shrinking = 300;

interface Props {
  id: LifestyleMerchant['id'];
  /** Where the card stands. */
  from: Rect;
  close: () => void;
}

/** The whole story of a place: it grows out of its card, and back into it. */
export const LifestyleDetailLayer = observer(({ id, from, close }: Props) => {
  const { lifestyleListStore: store } = createStores();
  const progress = useProgress();
  const leaving = useRef(false);
  useEffect(() => {
    move(progress, 1, growing);
    return () => store.closeLayer();
  }, [progress, store]);

  const leave = (then?: () => void) => {
    if (leaving.current) return;
    leaving.current = true;
    if (then) {
      close();
      return then();
    }
    move(progress, 0, shrinking, close);
  };
  const between = (start: number, end: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [start, end] });

  const merchant = store.merchant(id);
  if (!merchant) return null;
  return (
    <Animated.View
      style={[
        styles.layer,
        {
          opacity: progress.interpolate({ inputRange: [0, 0.2, 1], outputRange: [0, 1, 1] }),
          transform: [
            { translateX: between(from.x + from.width / 2 - windowWidth / 2, 0) },
            { translateY: between(from.y + from.height / 2 - windowHeight / 2, 0) },
            { scaleX: between(from.width / windowWidth, 1) },
            { scaleY: between(from.height / windowHeight, 1) },
          ],
        },
      ]}
    >
      <View style={styles.fill}>
        <MerchantPage
          detail={{ ...merchant.info, collected_num: merchant.collected_num }}
          merchant={merchant}
          leave={leave}
        />
      </View>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  layer: { width: windowWidth, height: windowHeight, backgroundColor: colors.white, overflow: 'hidden' },
  fill: { flex: 1 },
});
