import type { Pages } from '../routes';
import SignIn from './SignIn';

interface SigninPages {
  SignIn: undefined;
  CodeArea: undefined;
  CodeAreaScreen: undefined;
  Mobile: { mobile?: string };
  /** `isSent` is false when the request got no response: the code may have been sent or not. */
  MobileCode: { mobile: string; isSent?: boolean };
  Password: { mobile: string; captcha: string };
}
declare module '../../core/ui' {
  interface Routes extends SigninPages {}
}

export default {
  SignIn: { first: SignIn, stacks: ['Auth'] },
  CodeArea: { load: () => import('./CodeArea'), stacks: ['Auth'] },
  CodeAreaScreen: { load: () => import('./CodeArea') },
  Mobile: { load: () => import('./Mobile'), dark: true, stacks: ['Auth'] },
  MobileCode: { load: () => import('./MobileCode'), dark: true, stacks: ['Auth'] },
  Password: { load: () => import('./Password'), dark: true, stacks: ['Auth'] },
} satisfies Pages<SigninPages>;
