import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CaptchaType, codeRequest, userApi } from '../../../api/userApi';
import { Field } from '../../../components/form/Field';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, lineBelow, row, type, W } from '../../../components/theme';
import { useSecondsLeft } from '../../../components/useSecondsLeft';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { codeOf } from '../../../utils/text/typed';

const length = 4;
const wait = 59;

/** Formats a phone number as "138 0000 0001". */
const parted = (mobile: string) => (mobile.length < 11 ? mobile : mobile.replace(/^(.{3})(.{4})/, '$1 $2 '));

/** Verifies the member's phone number by an SMS code, before the account for payouts can be changed. */
export default observer(function GetCodeScreen() {
  const { selfStore, appStore } = createStores();
  const { mobile = '', area_code = '' } = selfStore.userInfo ?? {};
  const screen = useScreen();
  const [code, setCode] = useState('');
  const [seconds, countFrom] = useSecondsLeft(0);

  const send = useCallback(async () => {
    countFrom(wait);
    const request = { mobile, area_code, type: CaptchaType.Alipay, language: appStore.lang! };
    try {
      await userApi.getCaptcha(request);
    } catch (failure) {
      countFrom(0);
      tellRefusal(failure, { 'Wrong Mobile': 'notCorvidaUser' });
    }
  }, [mobile, area_code, appStore, countFrom]);
  useEffect(() => {
    send();
  }, [send]);

  const change = async (typed: string) => {
    const captcha = codeOf(typed).slice(0, length);
    setCode(captcha);
    if (captcha.length !== length || captcha === code) return;
    ui.removeToasts(codeRequest); // the code has arrived, even if sending it seemed to fail
    try {
      await underLateLoading(() =>
        userApi.checkCaptcha({ mobile, area_code, type: CaptchaType.Alipay, captcha }),
      );
      if (screen.isFront()) ui.open('BindAlipayScreen', { type: 'change' });
    } catch (failure) {
      tellRefusal(failure, {
        'Verify Failure': 'wrongCode',
        'Verify Overtime': 'codeOverTime',
        'Verify Not Num': 'smsLoginUnValid',
      });
    }
  };

  return (
    <Screen title={translate('enterVerificationCode')}>
      <Text style={styles.mobile}>{parted(mobile)}</Text>
      <View style={styles.row}>
        <Field
          autoFocus
          placeholder={translate('inputSmsCode')}
          autoComplete="one-time-code"
          value={code}
          onChangeText={change}
          style={styles.code}
        />
        {seconds > 0 ? (
          <Text style={styles.wait}>
            {seconds} {translate('codeSendAgain')}
          </Text>
        ) : (
          <Tap onPress={send}>
            <Text style={styles.again}>{translate('sendVerificationCode')}</Text>
          </Tap>
        )}
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  mobile: { margin: 16 * W, fontSize: 24 * W, color: colors.softWords },
  row: { ...row, ...lineBelow, marginHorizontal: 16 * W },
  code: { flex: 1, height: 56 * W, fontSize: 20 * W },
  wait: { fontSize: type.small, color: colors.softWords },
  again: { fontSize: type.small, color: colors.goldInk },
});
