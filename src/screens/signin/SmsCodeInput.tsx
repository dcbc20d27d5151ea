import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, type TextInput, View } from 'react-native';
import { type CaptchaType, codeRequest, userApi } from '../../api/userApi';
import { Field } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Tap } from '../../components/Tap';
import { centred, colors, row, type, W } from '../../components/theme';
import { useSecondsLeft } from '../../components/useSecondsLeft';
import { useTimer } from '../../components/useTimer';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { spacedNumber } from '../../utils/phoneNumber';
import { changeCode, codeLength, noDigits, pressKey, type Step } from './smsCode';

const wait = 59;
/**
 * Milliseconds before a complete code is reported, because keyboards may insert a suggested code in several
 * changes.
 */
const reportDelay = 20;

export interface SmsCodeHandle {
  /** Empties the boxes after a wrong code. The countdown until another code can be requested goes on. */
  clear(): void;
}

interface Props {
  mobile: string;
  type: CaptchaType;
  /** Resolves to whether the first code was sent. If not, another one can be requested without waiting. */
  sent?: Promise<boolean>;
  /** Called with the code as soon as it has all four digits. */
  nextCallBack: (code: string) => void;
  ref?: Ref<SmsCodeHandle>;
}

/** The input of a four-digit SMS code, with a button that requests another code after a while. */
export const SmsCodeInput = observer(function SmsCodeInput({ mobile, type, sent, nextCallBack, ref }: Props) {
  const { authStore, appStore } = createStores();
  const [digits, setDigits] = useState(noDigits);
  const [active, setActive] = useState<number>();
  const [seconds, restart] = useSecondsLeft(wait);
  const fields = useRef<(TextInput | null)[]>([]);
  const report = useTimer();

  useEffect(() => {
    sent?.then((isSent) => isSent || restart(0));
  }, [sent, restart]);

  const clear = () => {
    setDigits(noDigits);
    fields.current[0]?.focus();
  };
  useImperativeHandle(ref, () => ({ clear }));

  const go = (box: number, step: Step | undefined) => {
    if (!step) return;
    setDigits(step.digits);
    if (step.focus !== box) fields.current[step.focus]?.focus();
    if (!step.done) return;
    ui.removeToasts(codeRequest); // the code has arrived, even if sending it seemed to fail
    Keyboard.dismiss();
    report.start(() => nextCallBack(step.digits.join('')), reportDelay);
  };

  const getCode = async () => {
    clear();
    restart(wait);
    const request = { mobile, type, area_code: authStore.codeArea, language: appStore.lang! };
    await userApi.getCaptcha(request).catch((failure) => {
      restart(0);
      tellRefusal(failure, { 'Wrong Mobile': 'notCorvidaUser' });
    });
  };

  return (
    <View style={styles.page}>
      <Heading text={translate('enterCode')} edge={0} dark />
      <View style={styles.line}>
        <Text style={styles.quiet}>{spacedNumber(authStore.codeArea, mobile)}</Text>
        {seconds > 0 ? (
          <Text role="timer" style={styles.quiet}>{`${seconds} ${translate('codeSendAgain')}`}</Text>
        ) : (
          <Tap onPress={getCode}>
            <Text style={styles.link}>{translate('clickSendAgain')}</Text>
          </Tap>
        )}
      </View>
      <View style={styles.boxes}>
        {digits.map((digit, box) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the boxes keep their places
          <View key={box} style={[styles.box, !!digit && styles.filled, box === active && styles.active]}>
            <Text aria-hidden style={styles.digit}>
              {digit}
            </Text>
            <Field
              ref={(field) => {
                fields.current[box] = field;
              }}
              aria-label={box ? `${box + 1}/${codeLength}` : translate('enterCode')}
              autoFocus={box === 0}
              value={digit}
              onChangeText={(text) => go(box, changeCode(digits, box, text))}
              onKeyPress={(event) => {
                const step = pressKey(digits, box, event.nativeEvent.key);
                // Otherwise browsers also type the digit into the box that is focused next.
                if (step) event.preventDefault();
                go(box, step);
              }}
              onFocus={() => setActive(box)}
              onBlur={() => setActive((now) => (now === box ? undefined : now))}
              keyboardType="number-pad"
              maxLength={box ? 1 : undefined} // a limit of 4 would cut a code that is pasted with a blank
              selectTextOnFocus
              {...(box === 0 && { autoComplete: 'one-time-code', textContentType: 'oneTimeCode' })}
              caretHidden
              style={styles.field}
            />
          </View>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { gap: 20 * W },
  line: { ...row, justifyContent: 'space-between' },
  quiet: { fontSize: type.small, color: colors.nightSoftWords },
  link: { fontSize: type.small, color: colors.goldLight },
  boxes: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 12 * W },
  box: {
    ...centred,
    width: 64 * W,
    height: 64 * W,
    borderRadius: 12 * W,
    borderWidth: 1,
    borderColor: colors.nightLine,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  filled: { borderColor: colors.line },
  active: { borderColor: colors.goldLight },
  digit: { fontSize: 28 * W, fontWeight: '600', color: colors.nightWords },
  // The field is invisible, because it would show a pasted code as a whole for a moment.
  field: { ...StyleSheet.absoluteFill, opacity: 0, color: 'transparent' },
});
