import { useRef, useState } from 'react';
import { CaptchaType, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { underLateLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { codeRefusals } from './refusals';
import { type SmsCodeHandle, SmsCodeInput } from './SmsCodeInput';
import { Step } from './Step';

/**
 * Second step of resetting a password: the SMS code. It isn't checked here, but sent together with the new
 * password.
 */
export default function MobileCode({ route }: PageProps<'MobileCode'>) {
  const { mobile, isSent = true } = route.params;
  const [sent] = useState(() => Promise.resolve(isSent));
  const input = useRef<SmsCodeHandle>(null);

  const check = async (captcha: string) => {
    const isHere = pageInFront();
    const area_code = createStores().authStore.codeArea;
    try {
      await underLateLoading(() =>
        userApi.checkCaptcha({ mobile, type: CaptchaType.ResetPassword, area_code, captcha }),
      );
      if (isHere()) ui.open('Password', { mobile, captcha });
    } catch (failure) {
      input.current?.clear();
      tellRefusal(failure, { ...codeRefusals, 'Verify Failure': 'wrongCode' });
    }
  };

  return (
    <Step>
      <SmsCodeInput
        ref={input}
        mobile={mobile}
        type={CaptchaType.ResetPassword}
        sent={sent}
        nextCallBack={check}
      />
    </Step>
  );
}
