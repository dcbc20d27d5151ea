import type { Pages } from '../routes';

export default {
  EditProfileScreen: { load: () => import('./EditProfileScreen') },
  PersonalDetailsScreen: { load: () => import('./PersonalDetailsScreen') },
  EditInfoScreen: { load: () => import('./EditInfoScreen') },
  EditNicknameScreen: { load: () => import('./EditNicknameScreen') },
  EditPetScreen: { load: () => import('./EditPetScreen') },
  EditSportScreen: { load: () => import('./EditSportScreen') },
  Avatar: { load: () => import('./Avatar') },
  DemoVideoScreen: { load: () => import('./DemoVideoScreen') },
  SendVideoScreen: { load: () => import('./SendVideoScreen') },
  OffencePage: { load: () => import('./OffencePage') },
} satisfies Pages;
