import type { Pages } from '../routes';

export default {
  ChooseSex: { load: () => import('./ChooseSex') },
  BasicInformationScreen: { load: () => import('./BasicInformationScreen') },
  UploadPictureScreen: { load: () => import('./UploadPictureScreen') },
  ChoosePicScreen: { load: () => import('./ChoosePicScreen') },
  UploadVideoScreen: { load: () => import('./UploadVideoScreen') },
  CommitPhotoScreen: { load: () => import('./CommitPhotoScreen') },
  WaitScreen: { load: () => import('./WaitScreen') },
  AuditRejectedScreen: { load: () => import('./AuditRejectedScreen') },
  ChooseGirlCardStartScreen: { load: () => import('./cards/ChooseGirlCardStartScreen') },
  ChooseGirlCardScreen: { load: () => import('./cards/ChooseGirlCardScreen') },
  ChooseGirlCardEndScreen: { load: () => import('./cards/ChooseGirlCardEndScreen') },
  SendGiftEndScreen: { load: () => import('./cards/SendGiftEndScreen') },
  PerfectInformationScreen: { load: () => import('./PerfectInformationScreen') },
} satisfies Pages;
