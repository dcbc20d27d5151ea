import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { MembershipCard } from '../../api/userApi';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { colors, W } from '../../components/theme';
import { useLoading } from '../../components/useLoading';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { codeOf } from '../../utils/text/typed';
import { RegistrationPage } from '../registration/RegistrationPage';
import { redeemCode } from './redeemCode';

/** The input of the code of a membership card that the member was given. */
export default observer(function VipCodeScreen({
  route,
}: PageProps<'VipCodeScreen' | 'AppRouteVipCodeScreen'>) {
  const [code, setCode] = useState('');
  /**
   * The activated card. It is kept, because a code can be used only once: pressing the button again continues
   * with it.
   */
  const card = useRef<MembershipCard>(undefined);
  const loading = useLoading();

  const checkCode = () => {
    if (!code) return ui.toast(translate('pleaseEnterYourPromoCode'));
    loading(async () => {
      const isHere = pageInFront();
      card.current ??= await redeemCode(code);
      const cardData = card.current;
      if (!cardData || !isHere()) return;
      if (route.params?.inAppRoute) ui.open('AppRouteActivateCodeScreen', { cardData });
      else ui.open('ActivateCodeScreen', { cardData });
    });
  };

  return (
    <RegistrationPage back avoidKeyboard title={translate('enterVipCode')}>
      <Field
        dark
        autoFocus
        aria-label={translate('enterVipCode')}
        value={code}
        onChangeText={(text) => setCode(codeOf(text))}
        onSubmitEditing={checkCode}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        style={styles.field}
      />
      <Button dark text={translate('newNext')} onPress={checkCode} style={styles.next} />
    </RegistrationPage>
  );
});

const styles = StyleSheet.create({
  field: {
    height: 56 * W,
    borderBottomWidth: 1,
    borderBottomColor: colors.nightLine,
    fontSize: 22 * W,
    letterSpacing: 2,
  },
  next: { marginTop: 40 * W },
});
