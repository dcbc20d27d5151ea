import { type Dispatch, type ReactNode, type SetStateAction, useEffect, useReducer, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Shown } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { DatePicker } from '../controls/DatePicker';
import { Wheel, WheelTurning } from '../controls/Wheel';
import type { ScreenHandle } from '../screen/useScreen';
import { Tap } from '../Tap';
import { BwhPicker } from './BwhPicker';
import { profileFormStyles as form } from './profileFormStyles';

interface Props<Value> {
  /** The value if the member confirms without choosing. */
  initial: Value;
  draw: (value: Value, choose: Dispatch<SetStateAction<Value>>) => ReactNode;
  onConfirm: (value: Value) => void;
  close: () => void;
  /** The text between the two buttons. */
  title?: string;
  confirmText?: TextKey;
}

function PickerSheet<Value>({
  initial,
  draw,
  onConfirm,
  close,
  title,
  confirmText = 'confirm',
}: Props<Value>) {
  const { bottom } = useSafeAreaInsets();
  const [value, setValue] = useState(initial);
  const [turning, countTurning] = useReducer((count: number, change: 1 | -1) => count + change, 0);
  const [isConfirmed, setConfirmed] = useState(false);
  // Confirms only when all wheels have come to rest, because the value changes when a wheel stops.
  useEffect(() => {
    if (!isConfirmed || turning > 0) return;
    setConfirmed(false);
    onConfirm(value);
    close();
  });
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
        {button(translate(confirmText), () => setConfirmed(true))}
      </View>
      <WheelTurning value={countTurning}>{draw(value, setValue)}</WheelTurning>
    </View>
  );
}

/** Opens a sheet at the lower edge that asks for one value. */
export const askFor = <Value,>(screen: ScreenHandle, props: Omit<Props<Value>, 'close'>): Shown =>
  screen.open((close) => <PickerSheet {...props} close={close} />, { kind: 'pull', backdrop: 0.5 });

interface WheelProps extends Omit<Props<number>, 'initial' | 'draw' | 'close'> {
  label: string;
  items: string[];
  /** The index of the row that is selected at first. */
  start?: number;
}

/** Like `askFor`, with a single wheel: `onConfirm` receives the index of the row. */
export const askOnWheel = (screen: ScreenHandle, { label, items, start = 0, ...sheet }: WheelProps): Shown =>
  askFor(screen, {
    ...sheet,
    initial: Math.max(0, start),
    draw: (index, choose) => (
      <Wheel label={label} items={items} index={index} onChange={choose} style={form.wheel} />
    ),
  });

/** Opens a sheet that asks for a date of birth. `known` and the confirmed value look like "1982-09-01". */
export const askBirthday = (
  screen: ScreenHandle,
  known: string,
  onConfirm: (birthday: string) => void,
): Shown =>
  askFor(screen, {
    initial: new Date(`${known}T12:00:00`),
    onConfirm: (date) => onConfirm(dateTimeText(date.getTime()).split(' ')[0]),
    draw: (date, choose) => <DatePicker selectedDate={date} onDateChange={choose} />,
  });

/** Opens a sheet that asks for bust, waist and hips. `known` and the confirmed value look like "85-65-85". */
export const askMeasurements = (
  screen: ScreenHandle,
  known: string,
  onConfirm: (bwh: string) => void,
): Shown =>
  askFor(screen, {
    initial: known,
    onConfirm,
    draw: (bwh, choose) => <BwhPicker selectedBWH={bwh} onDateChange={choose} />,
  });
