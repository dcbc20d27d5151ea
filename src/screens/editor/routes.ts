import type { Sport } from '../../models/user';
import type { Film } from '../../platform/film/types';
import type { Pages } from '../routes';

interface EditorPages {
  EditProfileScreen: undefined;
  PersonalDetailsScreen: undefined;
  /** The kind "letters" refuses digits and signs; "counted" shows the number of characters. */
  EditInfoScreen: { title: string; value: string; kind?: 'letters' | 'counted' };
  EditNicknameScreen: { value?: string };
  EditPetScreen: { petType?: string | null; petName?: string | null };
  EditSportScreen: { sports: Sport[] };
  Avatar: undefined;
  DemoVideoScreen: undefined;
  SendVideoScreen: { videoArray: Film };
  OffencePage: { user_id: string };
}
interface EditorAnswers {
  EditInfoScreen: string;
  EditNicknameScreen: string;
  EditPetScreen: { petType: string; petName: string };
  EditSportScreen: Sport[];
}
declare module '../../core/ui' {
  interface Answers extends EditorAnswers {}
  interface Routes extends EditorPages {}
}

export default {
  EditProfileScreen: { load: () => import('./EditProfileScreen') },
  PersonalDetailsScreen: { load: () => import('./PersonalDetailsScreen') },
  EditInfoScreen: { load: () => import('./EditInfoScreen') },
  EditNicknameScreen: { load: () => import('./EditNicknameScreen') },
  EditPetScreen: { load: () => import('./EditPetScreen'), stacks: ['App', 'Register'] },
  EditSportScreen: { load: () => import('./EditSportScreen'), stacks: ['App', 'Register'] },
  Avatar: { load: () => import('./Avatar'), dark: true },
  DemoVideoScreen: { load: () => import('./DemoVideoScreen'), dark: true },
  SendVideoScreen: { load: () => import('./SendVideoScreen'), dark: true },
  OffencePage: { load: () => import('./OffencePage'), id: ({ user_id }) => user_id },
} satisfies Pages<EditorPages>;
