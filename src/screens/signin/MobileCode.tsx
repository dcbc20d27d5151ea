import { useRef } from 'react';
import { CaptchaType, userApi } from '../../api/userApi';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { codeRefusals } from './refusals';
import { type SmsCodeHandle, SmsCodeInput } from './SmsCodeInput';
import { Step } from './Step';

/** Second step: the code that was sent. It goes on with the new password, which counts only together with it. */
export default function MobileCode({ route }: { route: { params: { mobile: string } } }) {
  const { mobile } = route.params;
  const input = useRef<SmsCodeHandle>(null);

  const check = async (captcha: string) => {
    const area_code = createStores().authStore.codeArea;
    try {
      await userApi.checkCaptcha({ mobile, type: CaptchaType.ResetPassword, area_code, captcha });
      ui.open('Password', { mobile, captcha }, 'Password');
    } catch (failure) {
      input.current?.clear();
      tellRefusal(failure, { ...codeRefusals, 'Verify Failure': 'wrongCode' });
    }
  };

  return (
    <Step>
      <SmsCodeInput ref={input} mobile={mobile} type={CaptchaType.ResetPassword} nextCallBack={check} />
    </Step>
  );
}
