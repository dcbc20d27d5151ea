import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { isUnanswered } from '../../api/ApiFailure';
import { CaptchaType, userApi } from '../../api/userApi';
import { useLoading } from '../../components/useLoading';
import { createStores } from '../../core/registry';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { isPhoneNumber } from '../../utils/phoneNumber';
import { PhoneField } from './PhoneField';
import { Step } from './Step';

/** First step of resetting a password: the phone number. */
export default observer(function Mobile({ route }: PageProps<'Mobile'>) {
  const { authStore, appStore } = createStores();
  const [mobile, setMobile] = useState(route.params?.mobile ?? '');
  const loading = useLoading();
  const ready = isPhoneNumber(authStore.codeArea, mobile);

  const next = () =>
    loading(async () => {
      const isHere = pageInFront();
      const { codeArea: area_code } = authStore;
      try {
        const language = appStore.lang!;
        await userApi.getCaptcha({ mobile, type: CaptchaType.ResetPassword, area_code, language });
        if (isHere()) ui.open('MobileCode', { mobile });
      } catch (failure) {
        tellRefusal(failure, { 'Mobile Not Found': 'notCorvidaUser' });
        if (isUnanswered(failure) && isHere()) ui.open('MobileCode', { mobile, isSent: false });
      }
    });

  return (
    <Step title="enterPhoneNumber" onNext={next} ready={ready}>
      <PhoneField
        autoFocus
        mobile={mobile}
        onChange={setMobile}
        placeholder="enterPhoneNumber"
        onSubmit={ready ? next : undefined}
      />
    </Step>
  );
});
