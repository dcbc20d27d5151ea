import { useState } from 'react';
import { View } from 'react-native';
import { userApi } from '../../api/userApi';
import { Field } from '../../components/form/Field';
import { useLoading } from '../../components/useLoading';
import { createStores } from '../../core/registry';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { fields } from './fields';
import { Step } from './Step';

const shortest = 4;
const longest = 16;

/** Last step: the new password. */
export default function Password({ route }: PageProps<'Password'>) {
  const [password, setPassword] = useState('');
  const loading = useLoading();
  const ready = password.length >= shortest;

  const next = () =>
    loading(async () => {
      const isHere = pageInFront();
      try {
        const area_code = createStores().authStore.codeArea;
        await userApi.resetPassword({ ...route.params, area_code, password });
        ui.toast(translate('resetPasswordSuccessfully'), 'success');
        if (isHere()) ui.open('SignIn');
      } catch (failure) {
        tellRefusal(failure, { 'Verify Overtime': 'codeOverTime' });
      }
    });

  return (
    <Step title="enterPassword" onNext={next} ready={ready}>
      <View style={fields.row}>
        <Field
          autoFocus
          aria-label={translate('enterPassword')}
          value={password}
          onChangeText={setPassword}
          onSubmitEditing={ready ? next : undefined}
          placeholder={translate('passWord')}
          dark
          autoComplete="new-password"
          returnKeyType="done"
          maxLength={longest}
          secureTextEntry
          style={fields.input}
        />
      </View>
    </Step>
  );
}
