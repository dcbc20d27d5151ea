import { useState } from 'react';
import { View } from 'react-native';
import { Field } from '../../components/form/Field';
import { useLoading } from '../../components/useLoading';
import { createStores } from '../../core/registry';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { fieldStyles } from './fieldStyles';
import { Step } from './Step';
import { setNewPassword } from './setNewPassword';

const shortest = 4;

/** Last step of resetting a password: the new password. */
export default function Password({ route }: PageProps<'Password'>) {
  const [password, setPassword] = useState('');
  const loading = useLoading();
  const ready = password.length >= shortest;

  const next = () =>
    loading(async () => {
      const isHere = pageInFront();
      const { authStore } = createStores();
      const { params } = route;
      if (!(await setNewPassword({ ...params, area_code: authStore.codeArea, password }))) return;
      authStore.renewPassword(params.mobile);
      if (isHere()) ui.open('SignIn');
    });

  return (
    <Step title="enterPassword" onNext={next} ready={ready}>
      <View style={fieldStyles.row}>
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
          secureTextEntry
          style={fieldStyles.input}
        />
      </View>
    </Step>
  );
}
