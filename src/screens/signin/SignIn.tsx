import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, Text, TextInput, View } from 'react-native';
import { CaptchaType, userApi } from '../../api/userApi';
import { GoldButton } from '../../components/GoldButton';
import { colors, type, W } from '../../components/theme';
import { LogoutType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { device } from '../../platform/device';
import { hyphenateService } from '../../services/support/hyphenateService';
import { isPhoneNumber } from '../../utils/phoneNumber';
import { getCountryName } from '../../utils/text/getCountryName';
import { Agreement } from './Agreement';
import { BackArrow } from './BackArrow';
import { Backdrop } from './Backdrop';
import { fields } from './fields';
import { Link } from './Link';
import { PhoneField } from './PhoneField';
import { type SmsCodeHandle, SmsCodeInput } from './SmsCodeInput';
import { tellBan, useSignIn } from './useSignIn';

type Page = 'phone' | 'password' | 'code';

const shortestPassword = 4;

/** The door: a number and a code, or a password. The three pages are states of one screen. */
const SignIn = observer(function SignIn() {
  const { authStore, selfStore, appStore } = createStores();
  const [page, setPage] = useState<Page>('phone');
  const [mobile, setMobile] = useState('');
  const [password, setPassword] = useState('');
  const fade = useRef(new Animated.Value(1)).current;
  const codeInput = useRef<SmsCodeHandle>(null);
  const signIn = useSignIn();

  useEffect(() => {
    const { lastLogout } = selfStore;
    if (lastLogout?.type === LogoutType.Ban) tellBan(lastLogout.reason);
  }, [selfStore]);

  const goTo = (next: Page) => {
    fade.setValue(0);
    setPage(next);
    Animated.timing(fade, { toValue: 1, duration: 300, useNativeDriver: true }).start();
  };

  const { codeArea } = authStore;
  const isNumber = isPhoneNumber(codeArea, mobile);
  const mayLogIn = isNumber && password.length >= shortestPassword;
  const known = { mobile, area_code: codeArea, language: 'ch', device: device.facts().platform };

  const askForCode = () => {
    goTo('code');
    const request = { mobile, type: CaptchaType.SignIn, area_code: codeArea, language: appStore.lang! };
    userApi.getCaptcha(request).catch(() => {}); // a number that is refused is told of with the code
  };
  const logIn = () => {
    if (mayLogIn) signIn('login', { ...known, password });
  };
  const proveCode = async (captcha: string) => {
    if (!(await signIn('smsLogin', { ...known, captcha }))) codeInput.current?.clear();
  };

  const help = <Link text={translate('contactUs')} onPress={() => hyphenateService.present()} />;

  return (
    <Backdrop>
      <View style={fields.page}>
        {page === 'phone' ? <View style={styles.noArrow} /> : <BackArrow onPress={() => goTo('phone')} />}
        <Animated.View style={[styles.fill, { opacity: fade }]}>
          {page === 'code' ? (
            <SmsCodeInput ref={codeInput} mobile={mobile} type={CaptchaType.SignIn} onCode={proveCode} />
          ) : (
            <>
              <Title />
              {page === 'phone' && (
                <Text
                  style={styles.country}
                >{`${translate('countryArea')}  ${getCountryName(codeArea)}`}</Text>
              )}
              <PhoneField
                mobile={mobile}
                onChange={setMobile}
                onSubmit={page === 'phone' && isNumber ? askForCode : undefined}
              />
              {page === 'password' && (
                <View style={fields.row}>
                  <TextInput
                    aria-label={translate('passWord')}
                    value={password}
                    onChangeText={setPassword}
                    onSubmitEditing={logIn}
                    placeholder={translate('passWord')}
                    placeholderTextColor={colors.greyLight}
                    autoComplete="current-password"
                    returnKeyType="done"
                    secureTextEntry
                    style={fields.input}
                  />
                  <Link
                    text={translate('forgotPw')}
                    onPress={() => ui.open('Mobile', { mobile }, 'Mobile')}
                    style={styles.forgot}
                  />
                </View>
              )}
              {page === 'phone' ? (
                <GoldButton
                  text={translate('next')}
                  disabled={!isNumber}
                  onPress={askForCode}
                  style={fields.next}
                />
              ) : (
                <GoldButton
                  text={translate('login')}
                  disabled={!mayLogIn}
                  onPress={logIn}
                  style={fields.next}
                />
              )}
              <View style={fields.links}>
                {page === 'phone' ? (
                  <Link text={translate('pwdLogin')} onPress={() => goTo('password')} />
                ) : (
                  <Link text={translate('smsLogin')} onPress={() => goTo('phone')} />
                )}
                {help}
              </View>
              <View style={styles.fill} />
              <Agreement remark={page === 'phone' ? 'registerRemark' : 'loginRemark'} />
            </>
          )}
        </Animated.View>
      </View>
    </Backdrop>
  );
});

/** "Corvida - For Members Only": the name stands large, its promise below. */
function Title() {
  const [name, ...promise] = translate('loginTitle').split(/\s*[-—–]+\s*/);
  return (
    <View style={styles.title} role="heading" aria-label={translate('loginTitle' satisfies TextKey)}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.promise}>{promise.join(' ')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  noArrow: { height: 44 },
  title: { marginTop: 56 * W, marginBottom: 48 * W },
  name: { fontSize: 44 * W, fontWeight: '800', letterSpacing: 1, color: colors.goldLight },
  promise: { marginTop: 6 * W, fontSize: 17 * W, color: colors.silver },
  country: { fontSize: type.small, color: colors.greyLight },
  forgot: { fontSize: type.small, color: colors.goldLight },
});

export default SignIn;
