import type { Id } from '../../api/types';
import type { Page, Pages } from '../routes';

interface AlbumOf {
  /** "edit": the own album. */
  type?: string;
  userID?: Id;
  title?: string;
}

interface ProfilePages {
  HomePage: { userID: Id };
  RegisterHomePage: { userID: Id };
  AlbumScreen: AlbumOf;
  RegisterAlbumScreen: AlbumOf;
}
declare module '../../core/ui' {
  interface Routes extends ProfilePages {}
}

const home: Page<{ userID: Id }> = {
  load: () => import('./HomePage'),
  id: ({ userID }) => String(userID),
};

export default {
  HomePage: home,
  RegisterHomePage: { ...home, stacks: ['Register'] },
  Profile: { load: () => import('./ProfileScreen') },
  AlbumScreen: { load: () => import('./AlbumScreen') },
  RegisterAlbumScreen: { load: () => import('./AlbumScreen'), stacks: ['Register'] },
} satisfies Pages<ProfilePages & { Profile: undefined }>;
