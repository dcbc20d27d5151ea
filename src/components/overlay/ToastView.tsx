import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { createStores } from '../../core/registry';
import { inChinese } from '../../i18n/translate';
import { focus } from '../../platform/focus';
import { after } from '../../utils/after';
import { move, useAnimatedValue } from '../motion';
import { circle, colors, hairline, row, type, W } from '../theme';
import { type Toast, toasts } from './toasts';

/**
 * Milliseconds for which a message is shown: enough to read it at leisure. A Chinese character is half a
 * word.
 */
const timeFor = (text: string) => Math.min(7000, 2400 + text.length * (inChinese() ? 90 : 30));

const Line = observer(({ toast }: { toast: Toast }) => {
  const progress = useAnimatedValue();
  const isSeen = createStores().appStore.appState === 'active';
  useEffect(() => {
    if (!isSeen) return; // the message waits until the member is back
    move(progress, 1, 200);
    focus.say(toast.text);
    return after(timeFor(toast.text), () => move(progress, 0, 160, () => toasts.remove(toast)));
  }, [toast, progress, isSeen]);

  const slide = progress.interpolate({ inputRange: [0, 1], outputRange: [-24, 0] });
  return (
    <Animated.View style={[styles.card, { opacity: progress, transform: [{ translateY: slide }] }]}>
      <View
        style={[styles.mark, { backgroundColor: toast.kind === 'success' ? colors.success : colors.danger }]}
      />
      <Text role="alert" style={styles.text}>
        {toast.text}
      </Text>
    </Animated.View>
  );
});

/** One message at a time, below the page's bar and title. Touches go through it to what lies below. */
export const ToastView = observer(() => {
  const { top } = useSafeAreaInsets();
  const [toast] = toasts.waiting;
  return (
    <View style={[styles.room, { top: top + 48 * W + toasts.title }]} pointerEvents="none">
      {toast && <Line key={toast.key} toast={toast} />}
    </View>
  );
});

const styles = StyleSheet.create({
  room: { position: 'absolute', left: 16 * W, right: 16 * W, alignItems: 'center' },
  card: {
    ...row,
    maxWidth: '100%',
    minHeight: 44 * W,
    paddingVertical: 10 * W,
    paddingHorizontal: 14 * W,
    borderRadius: 10 * W,
    borderWidth: hairline,
    borderColor: colors.nightLine,
    backgroundColor: colors.nightCard,
    boxShadow: '0 6px 20px rgba(0,0,0,0.35)',
  },
  mark: { ...circle(8 * W), marginRight: 10 * W },
  text: { flexShrink: 1, color: colors.nightWords, fontSize: type.body - W, lineHeight: 20 * W },
});
