import { StyleSheet, Text, View } from 'react-native';
import { translate } from '../i18n/translate';
import type { Progress } from '../stores/render/RenderStore';
import { Button } from './Button';
import { Delayed } from './Delayed';
import { Spinner } from './Spinner';
import { centred, colors, H, Style, W } from './theme';

const { isIos, isIphoneX } = Style.Constants;

export function LoadingBox({ text, progress }: { text?: string; progress?: Progress }) {
  return (
    <View role="status" aria-live="polite" style={styles.box}>
      <Spinner size={40 * W} />
      <Text style={styles.text}>
        {text ?? translate('_loading')}
        {progress && ` ${Math.floor(100 * progress.part)}%`}
      </Text>
      {progress && (
        <Button
          dark
          dialog
          outlined
          small
          text={translate('cancel')}
          onPress={progress.leave}
          style={styles.leave}
        />
      )}
    </View>
  );
}

/** Milliseconds before the loading box appears: with a good connection, the work is done by then. */
const delay = 500;

/**
 * Blocks all touches while something is under way. When that takes long, the loading box appears over a
 * dimmed window.
 */
export function LoadingLayer({ loading, ...box }: { loading: boolean; text?: string; progress?: Progress }) {
  if (!loading) return null;
  return (
    <View collapsable={false} style={styles.layer}>
      <Delayed by={delay}>
        <View style={styles.dimmed}>
          <LoadingBox {...box} />
        </View>
      </Delayed>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 100000 },
  dimmed: {
    flex: 1,
    alignItems: 'center',
    paddingTop: (isIphoneX ? 264 : isIos ? 240 : 215) * H,
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  box: {
    ...centred,
    width: 120 * W,
    minHeight: 120 * W,
    padding: 8 * W,
    borderRadius: 4,
    backgroundColor: colors.night, // opaque: the loading box may lie over words
  },
  text: { marginTop: 12 * W, fontSize: 14 * W, textAlign: 'center', color: colors.gold },
  leave: { marginTop: 12 * W },
});
