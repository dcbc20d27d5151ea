import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { Wheel } from '../controls/Wheel';
import { Tap } from '../Tap';
import { profileFormStyles as form } from './profileFormStyles';

interface Props<Value> {
  /** What counts when nothing is turned. */
  initial: Value;
  children: (value: Value, choose: (value: Value) => void) => ReactNode;
  onConfirm: (value: Value) => void;
  close: () => void;
  /** Between the two buttons. */
  title?: string;
  confirmText?: TextKey;
}

/** Asks for one value from the lower edge: `useScreen().open((close) => <PickerSheet …/>, pickerFrame)`. */
export function PickerSheet<Value>({
  initial,
  children,
  onConfirm,
  close,
  title,
  confirmText = 'confirm',
}: Props<Value>) {
  const { bottom } = useSafeAreaInsets();
  const [value, setValue] = useState(initial);
  const button = (text: string, onPress: () => void) => (
    <Tap onPress={onPress} style={form.sheetButton}>
      <Text style={form.sheetButtonText}>{text}</Text>
    </Tap>
  );
  return (
    <View style={[form.sheet, { paddingBottom: bottom }]}>
      <View style={form.sheetHeader}>
        {button(translate('cancel'), close)}
        {title && (
          <Text role="heading" numberOfLines={1} style={form.sheetTitle}>
            {title}
          </Text>
        )}
        {button(translate(confirmText), () => {
          onConfirm(value);
          close();
        })}
      </View>
      {children(value, setValue)}
    </View>
  );
}

export const pickerFrame = { kind: 'pull', backdrop: 0.5 } as const;

interface WheelProps {
  items: string[];
  /** The row on which it opens. */
  start?: number;
  label: string;
  onConfirm: (index: number) => void;
  close: () => void;
  title?: string;
  confirmText?: TextKey;
}

/** The same with a single wheel. */
export const WheelSheet = ({ items, start = 0, label, ...sheet }: WheelProps) => (
  <PickerSheet initial={start} {...sheet}>
    {(index, choose) => (
      <Wheel label={label} items={items} index={index} onChange={choose} style={form.wheel} />
    )}
  </PickerSheet>
);
