import { StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

export interface CallAction {
  icon: PictureName;
  text: TextKey;
  /** Whether the mute switch is on. Other buttons have no such state. */
  isOn?: boolean;
  disabled?: boolean;
  run: () => void;
}

interface Props {
  actions: CallAction[];
  iconSize: number;
}

/**
 * The labels of the camera button, and "Answer", which it replaces. They share a key, so that the button stays
 * mounted under the finger: a second tap on "Answer" is ignored and doesn't turn the camera on.
 */
const cameraButton = new Set<TextKey>(['turnOnCamera', 'turnOffCamera', 'answer']);

/** The buttons of a call side by side, each with its name below. */
export const VideoCallActionRow = ({ actions, iconSize }: Props) => (
  <View style={styles.row}>
    {actions.map(({ icon, text, isOn, disabled, run }) => (
      <Tap
        key={cameraButton.has(text) ? 'camera' : text}
        rest={1000}
        role={text === 'mute' ? 'switch' : 'button'}
        aria-checked={text === 'mute' ? isOn : undefined}
        label={translate(text)}
        disabled={disabled}
        onPress={run}
        style={[styles.button, disabled && styles.disabled]}
      >
        <Picture name={icon} size={iconSize} />
        <Text numberOfLines={1} style={styles.text}>
          {translate(text)}
        </Text>
      </Tap>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 112 * W, alignItems: 'center', gap: 8 * W },
  disabled: { opacity: 0.5 },
  text: { fontSize: type.small, color: colors.nightWords },
});
