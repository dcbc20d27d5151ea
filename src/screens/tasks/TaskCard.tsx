import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { safeObserver } from '../../components/ErrorBoundary';
import { Picture } from '../../components/Picture';
import { Roses } from '../../components/Roses';
import { Tap } from '../../components/Tap';
import { centred, colors, goldShine, row, type, W } from '../../components/theme';
import { FileType } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { PersonalTaskRecord } from '../../models/personalTask';

interface Props {
  task: PersonalTaskRecord;
  /** The text of the button. */
  label: string;
  /** Missing if the task can't be done any more. */
  onPress?: () => void;
  /** True for the signed-in member's own task, where only the button is highlighted. */
  isSelf?: boolean;
}

/** A card with a task. It is highlighted if the signed-in member can do it. */
export const TaskCard = safeObserver(({ task, label, onPress, isSelf = false }: Props) => {
  const { content_type, context, reward, complete_num, num } = task;
  const shines = Boolean(onPress) && !isSelf;
  const light = !shines && styles.light;
  return (
    <View style={[styles.card, !shines && styles.framed]}>
      {shines && (
        <>
          <LinearGradient
            colors={goldShine}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 1 }}
            style={StyleSheet.absoluteFill}
          />
          <Picture name="task_item_bg" width={343 * W} resizeMode="cover" style={styles.silk} />
        </>
      )}
      <Picture name={content_type === FileType.Image ? 'task_picture' : 'task_video'} size={36 * W} />
      <View style={styles.words}>
        <Text numberOfLines={3} style={[styles.text, light]}>
          {context}
        </Text>
        <Roses
          diamonds={reward}
          unit={` ${translate('packetReward').trim()}`}
          size={type.tiny}
          style={[styles.reward, light]}
        />
      </View>
      <View style={styles.end}>
        <Tap
          rest={1000}
          disabled={!onPress}
          onPress={onPress}
          style={[styles.button, isSelf && styles.gold, !onPress && styles.done]}
        >
          <Text style={[styles.buttonText, isSelf && styles.onGold, !onPress && styles.light]}>{label}</Text>
        </Tap>
        <Text style={[styles.small, light]}>
          {translate('hasSubmittedText').trim()} {complete_num}/{num}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    ...row,
    gap: 12 * W,
    minHeight: 86 * W,
    padding: 14 * W,
    borderRadius: 12 * W,
    borderWidth: 1,
    borderColor: 'transparent',
    overflow: 'hidden',
  },
  framed: { borderColor: 'rgba(255,255,255,0.3)' },
  silk: { position: 'absolute', left: 0, bottom: 0 },
  words: { flex: 1, gap: 6 * W },
  text: { fontSize: type.body, lineHeight: 20 * W, color: colors.onGold },
  light: { color: colors.nightSoftWords },
  small: { fontSize: type.tiny, color: colors.onGold },
  reward: { fontWeight: '400', color: colors.onGold },
  end: { alignItems: 'center', gap: 6 * W },
  button: {
    ...centred,
    minWidth: 76 * W,
    minHeight: 34 * W,
    paddingHorizontal: 10 * W,
    borderRadius: 17 * W,
    backgroundColor: colors.page,
  },
  gold: { backgroundColor: colors.gold },
  done: { borderWidth: 1, borderColor: 'rgba(255,255,255,0.3)', backgroundColor: 'transparent' },
  buttonText: { fontSize: type.small, fontWeight: '600', color: colors.goldInk },
  onGold: { color: colors.onGold },
});
