import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../../components/Button';
import { Field } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { lineBelow, W } from '../../components/theme';
import { useLoading } from '../../components/useLoading';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { changePassword } from './changePassword';

const shortest = 4;

const texts = {
  change: ['resetPassword', 'enterOriginalPassword', 'enterNewPassword'],
  set: ['setPassWord', 'inputTipPassWord', 'confirmNewPassWord'],
} satisfies Record<string, TextKey[]>;

/** The form for a first password, typed twice, or for a new one in place of the old. */
export default observer(function ResetPasswordScreen() {
  const screen = useScreen();
  const { selfStore } = createStores();
  const [first, setFirst] = useState('');
  const [second, setSecond] = useState('');
  const loading = useLoading();
  const has = !!selfStore.userFlagPassword;
  const [title, firstHint, secondHint] = texts[has ? 'change' : 'set'];
  const ready = first.length >= shortest && second.length >= shortest;

  const submit = () => {
    if (!has && first !== second) return ui.toast(translate('twicePassWordNotSame'));
    return loading(async () => {
      try {
        await changePassword(has ? first : undefined, second);
      } catch (failure) {
        return tellRefusal(failure, { 403: 'originPasswordWrong' });
      }
      screen.close();
      if (!has) selfStore.updateFlagPassword(1);
      ui.toast(translate(has ? 'resetPasswordSuccessfully' : 'passwordHasSet'), 'success');
    });
  };

  const field = (
    hint: TextKey,
    autoComplete: 'current-password' | 'new-password',
    value: string,
    onChangeText: (text: string) => void,
  ) => (
    <Field
      autoComplete={autoComplete}
      placeholder={translate(hint)}
      value={value}
      onChangeText={onChangeText}
      onSubmitEditing={ready ? submit : undefined}
      secureTextEntry
      returnKeyType="done"
      style={styles.field}
    />
  );

  return (
    <Screen form={{}}>
      <Heading text={translate(title)} />
      {field(firstHint, has ? 'current-password' : 'new-password', first, setFirst)}
      {field(secondHint, 'new-password', second, setSecond)}
      <Button text={translate('confirm')} disabled={!ready} onPress={submit} style={styles.button} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  field: { ...lineBelow, height: 56 * W, marginHorizontal: 16 * W, fontSize: 16 * W },
  button: { marginHorizontal: 16 * W, marginTop: 32 * W },
});
