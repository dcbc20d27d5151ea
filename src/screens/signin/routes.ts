import type { Pages } from '../routes';
import SignIn from './SignIn';

export default {
  // What a newcomer waits for comes with the app itself.
  SignIn: { load: async () => ({ default: SignIn }) },
  CodeArea: { load: () => import('./CodeArea') },
  Mobile: { load: () => import('./Mobile') },
  MobileCode: { load: () => import('./MobileCode') },
  Password: { load: () => import('./Password') },
} satisfies Pages;
