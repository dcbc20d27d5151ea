import type { Pages } from '../routes';

export default {
  SignIn: { load: () => import('./SignIn') },
  CodeArea: { load: () => import('./CodeArea') },
  Mobile: { load: () => import('./Mobile') },
  MobileCode: { load: () => import('./MobileCode') },
  Password: { load: () => import('./Password') },
} satisfies Pages;
