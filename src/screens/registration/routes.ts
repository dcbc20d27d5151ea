import type { Page, Pages } from '../routes';

interface RegistrationPages {
  ChooseSex: undefined;
  BasicInformationScreen: undefined;
  UploadPictureScreen: undefined;
  ChoosePicScreen: { imgs: string[] };
  UploadVideoScreen: undefined;
  CommitPhotoScreen: { path: string; code: string };
  WaitScreen: undefined;
  AuditRejectedScreen: undefined;
  ChooseGirlCardStartScreen: undefined;
  ChooseGirlCardScreen: { first?: boolean };
  ChooseGirlCardEndScreen: undefined;
  SendGiftEndScreen: undefined;
  PerfectInformationScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends RegistrationPages {}
}

const page = (load: Page['load']): Page => ({ load, stacks: ['Register'], dark: true });

export default {
  ChooseSex: page(() => import('./ChooseSex')),
  BasicInformationScreen: page(() => import('./BasicInformationScreen')),
  UploadPictureScreen: page(() => import('./UploadPictureScreen')),
  ChoosePicScreen: page(() => import('./ChoosePicScreen')),
  UploadVideoScreen: page(() => import('./UploadVideoScreen')),
  CommitPhotoScreen: page(() => import('./CommitPhotoScreen')),
  WaitScreen: page(() => import('./WaitScreen')),
  AuditRejectedScreen: page(() => import('./AuditRejectedScreen')),
  ChooseGirlCardStartScreen: page(() => import('./cards/ChooseGirlCardStartScreen')),
  ChooseGirlCardScreen: page(() => import('./cards/ChooseGirlCardScreen')),
  ChooseGirlCardEndScreen: page(() => import('./cards/ChooseGirlCardEndScreen')),
  SendGiftEndScreen: page(() => import('./cards/SendGiftEndScreen')),
  PerfectInformationScreen: page(() => import('./PerfectInformationScreen')),
} satisfies Pages<RegistrationPages>;
