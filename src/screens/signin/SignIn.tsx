import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CaptchaType, userApi } from '../../api/userApi';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { Picture } from '../../components/Picture';
import { Header } from '../../components/screen/Header';
import { useBackKey } from '../../components/screen/useBackKey';
import { Tap } from '../../components/Tap';
import { colors, type, W, wideEdge } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { LogoutType } from '../../core/enums';
import { hasMembersCode } from '../../core/membersCode';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { device } from '../../platform/device';
import { isPhoneNumber } from '../../utils/phoneNumber';
import { getCountryName } from '../../utils/text/getCountryName';
import { Agreement } from './Agreement';
import { Fading, useFadingPages } from './Fading';
import { FilmBackdrop } from './FilmBackdrop';
import { fieldStyles } from './fieldStyles';
import { Link } from './Link';
import { contactUs } from './loadMembersOrTell';
import { openAreas, PhoneField } from './PhoneField';
import { tellBan } from './refusals';
import { type SmsCodeHandle, SmsCodeInput } from './SmsCodeInput';
import { useSignIn } from './useSignIn';

type Page = 'phone' | 'password' | 'code';

const shortestPassword = 4;

/**
 * The sign-in screen: a phone number with an SMS code or a password. Its three pages are states of one
 * screen.
 */
const SignIn = observer(function SignIn() {
  const { authStore, selfStore, appStore } = createStores();
  const { pages, page: shown, goTo, settle } = useFadingPages<Page>('phone');
  const [mobile, setMobile] = useState('');
  const [password, setPassword] = useState('');
  const [sent, setSent] = useState<Promise<boolean>>();
  const codeInput = useRef<SmsCodeHandle>(null);
  const signIn = useSignIn();

  useEffect(() => {
    const { lastLogout } = selfStore;
    if (lastLogout?.type === LogoutType.Ban) tellBan(lastLogout.reason);
  }, [selfStore]);

  useChange(authStore, 'renewed', (renewed) => {
    if (!renewed) return;
    setMobile(renewed.mobile); // she may have changed it on the way
    setPassword('');
  });

  const { codeArea } = authStore;
  const isNumber = isPhoneNumber(codeArea, mobile);
  const mayLogIn = isNumber && password.length >= shortestPassword;
  const known = { mobile, area_code: codeArea, language: 'ch', device: device.facts().platform };

  const askForCode = () => {
    if (!goTo('code')) return;
    const request = { mobile, type: CaptchaType.SignIn, area_code: codeArea, language: appStore.lang! };
    const isSent = userApi.getCaptcha(request).then(
      () => true,
      () => false, // a refused number is reported when the code is checked
    );
    setSent(isSent);
  };
  const logIn = () => {
    if (mayLogIn) signIn('login', { ...known, password });
  };
  const proveCode = async (captcha: string) => {
    if (!(await signIn('smsLogin', { ...known, captcha }))) codeInput.current?.clear();
  };

  const draw: Record<Page, (leaving: boolean) => ReactNode> = {
    phone: (leaving) => (
      <>
        <View style={styles.noArrow} />
        <Title />
        <Country />
        <PhoneField
          mobile={mobile}
          onChange={setMobile}
          onSubmit={isNumber ? askForCode : undefined}
          withArea={false}
          leaving={leaving}
        />
        <Button
          dark
          text={translate('next')}
          disabled={!isNumber}
          onPress={askForCode}
          style={fieldStyles.next}
        />
        <Foot other="pwdLogin" onOther={() => goTo('password')} remark="registerRemark" />
      </>
    ),
    password: (leaving) => (
      <>
        <Back onPress={() => goTo('phone')} />
        <Title />
        <PhoneField mobile={mobile} onChange={setMobile} onSubmit={logIn} leaving={leaving} />
        <View style={fieldStyles.row}>
          <Field
            value={password}
            onChangeText={setPassword}
            onSubmitEditing={logIn}
            placeholder={translate('passWord')}
            dark
            autoComplete="current-password"
            returnKeyType="done"
            secureTextEntry
            style={fieldStyles.input}
          />
          <Link
            text={translate('forgotPw')}
            onPress={() => ui.open('Mobile', { mobile })}
            style={styles.forgot}
          />
        </View>
        <Button
          dark
          text={translate('login')}
          disabled={!mayLogIn}
          onPress={logIn}
          style={fieldStyles.next}
        />
        <Foot other="smsLogin" onOther={() => goTo('phone')} remark="loginRemark" />
      </>
    ),
    code: () => (
      <>
        <Back onPress={() => goTo('phone')} />
        <SmsCodeInput
          ref={codeInput}
          mobile={mobile}
          type={CaptchaType.SignIn}
          sent={sent}
          nextCallBack={proveCode}
        />
      </>
    ),
  };
  return (
    <FilmBackdrop shade={shown === 'phone' ? 0.6 : 0}>
      {pages.map((page) => (
        <Fading key={page} leaving={page !== shown} atOnce={pages.length === 1} onShown={settle}>
          {draw[page](page !== shown)}
        </Fading>
      ))}
    </FilmBackdrop>
  );
});

interface FootProps extends ComponentProps<typeof Agreement> {
  /** The link that switches between SMS code and password. */
  other: TextKey;
  onOther: () => void;
}

const Foot = observer(({ other, onOther, remark }: FootProps) => (
  <>
    <View style={fieldStyles.links}>
      <Link text={translate(other)} onPress={onOther} />
      <Link
        text={translate('contactUs')}
        isNew={hasMembersCode() && createStores().bubbleStore.supportMessages > 0}
        onPress={contactUs}
      />
    </View>
    <View style={styles.fill} />
    <Agreement remark={remark} />
  </>
));

function Back({ onPress }: { onPress: () => void }) {
  useBackKey(onPress);
  return (
    <Header
      dark
      left={{ icon: 'icon_white_back', label: translate('backApp'), onPress }}
      style={styles.bar}
    />
  );
}

/** Splits "Corvida - For Members Only" or "蔓 云 镇 会 员 专 属 社 交 平 台" into a large name and the slogan below. */
function Title() {
  const [name, ...promise] = translate('loginTitle').split(/\s+[-—–]\s+|\s{3,}/);
  return (
    <View style={styles.title} role="heading" aria-label={translate('loginTitle')}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.promise}>{promise.join(' ')}</Text>
    </View>
  );
}

/** The country or region of the phone number. A touch opens the list of area codes. */
const Country = observer(function Country() {
  const { codeArea } = createStores().authStore;
  return (
    <Tap onPress={openAreas} style={fieldStyles.row}>
      <Text style={styles.label}>{translate('countryArea')}</Text>
      <Text style={styles.country}>{`${getCountryName(codeArea).trim()} ${codeArea}`}</Text>
      <Picture name="white_arrow_right" height={12 * W} />
    </Tap>
  );
});

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 24 * W },
  noArrow: { height: 44 * W },
  bar: { backgroundColor: 'transparent', marginHorizontal: -wideEdge },
  title: { marginTop: 40 * W, marginBottom: 36 * W },
  name: { fontSize: 44 * W, fontWeight: '800', letterSpacing: 1, color: colors.goldLight },
  promise: { marginTop: 6 * W, fontSize: 17 * W, color: colors.nightSoftWords },
  label: { flex: 1, fontSize: type.body, color: colors.nightSoftWords },
  country: { marginRight: 10 * W, fontSize: 17 * W, color: colors.nightWords },
  forgot: { fontSize: type.small, color: colors.goldLight },
});

export default SignIn;
