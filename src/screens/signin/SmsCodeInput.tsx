import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { type CaptchaType, userApi } from '../../api/userApi';
import { colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { spacedNumber } from '../../utils/phoneNumber';
import { tellRefusal } from './refusals';

const length = 4;
const wait = 59;

export interface SmsCodeHandle {
  /** The code was wrong: the boxes are empty again, the countdown goes on. */
  clear(): void;
}

interface Props {
  mobile: string;
  type: CaptchaType;
  onCode: (code: string) => void;
  ref?: Ref<SmsCodeHandle>;
}

/** Four boxes for the code that was sent. One field lies behind them, so that pasting and suggestions work. */
export const SmsCodeInput = observer(function SmsCodeInput({ mobile, type, onCode, ref }: Props) {
  const { authStore, appStore } = createStores();
  const [code, setCode] = useState('');
  const [seconds, setSeconds] = useState(wait);
  const field = useRef<TextInput>(null);

  const clear = () => {
    setCode('');
    field.current?.focus();
  };
  useImperativeHandle(ref, () => ({ clear }));

  const counting = seconds > 0;
  useEffect(() => {
    if (!counting) return;
    const tick = setInterval(() => setSeconds((left) => left - 1), 1000);
    return () => clearInterval(tick);
  }, [counting]);

  const change = (text: string) => {
    const digits = text.replace(/\D/g, '').slice(0, length);
    setCode(digits);
    if (digits.length === length && digits !== code) onCode(digits);
  };

  const sendAgain = async () => {
    clear();
    setSeconds(wait);
    const request = { mobile, type, area_code: authStore.codeArea, language: appStore.lang! };
    await userApi
      .getCaptcha(request)
      .catch((failure) => tellRefusal(failure, { 'Wrong Mobile': 'notCorvidaUser' }));
  };

  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {translate('enterCode')}
      </Text>
      <View style={styles.line}>
        <Text style={styles.quiet}>{spacedNumber(authStore.codeArea, mobile)}</Text>
        {counting ? (
          <Text style={styles.quiet}>{`${seconds} ${translate('codeSendAgain')}`}</Text>
        ) : (
          <Pressable role="button" hitSlop={12} onPress={sendAgain}>
            <Text style={styles.link}>{translate('clickSendAgain')}</Text>
          </Pressable>
        )}
      </View>
      <View style={styles.boxes}>
        {Array.from({ length }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place
          <View key={index} style={[styles.box, index === code.length && styles.active]}>
            <Text style={styles.digit}>{code[index]}</Text>
          </View>
        ))}
        <TextInput
          ref={field}
          autoFocus
          aria-label={translate('enterCode')}
          value={code}
          onChangeText={change}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          textContentType="oneTimeCode"
          maxLength={length}
          caretHidden
          style={styles.field}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { gap: 20 * W },
  title: { fontSize: 22 * W, fontWeight: '700', color: colors.goldLight },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  quiet: { fontSize: type.small, color: colors.silver },
  link: { fontSize: type.small, color: colors.goldLight },
  boxes: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 12 * W },
  box: {
    width: 64 * W,
    height: 64 * W,
    borderRadius: 12 * W,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  active: { borderColor: colors.goldLight },
  digit: { fontSize: 28 * W, fontWeight: '600', color: colors.white },
  field: { ...StyleSheet.absoluteFill, opacity: 0, color: 'transparent' },
});
