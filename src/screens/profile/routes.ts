import type { Id } from '../../api/types';
import type { Pages } from '../routes';

interface AlbumOf {
  /** Whose album it is. "edit": the member's own, which can be changed. */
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

const home = {
  load: () => import('./HomePage'),
  dark: true,
  id: ({ userID }: { userID: Id }) => String(userID),
};
const album = {
  load: () => import('./AlbumScreen'),
  dark: true,
  id: ({ type, userID }: AlbumOf) => (type === 'edit' ? 'own' : String(userID)),
};

export default {
  HomePage: home,
  RegisterHomePage: { ...home, stacks: ['Register'] },
  Profile: { load: () => import('./ProfileScreen') },
  AlbumScreen: album,
  RegisterAlbumScreen: { ...album, stacks: ['Register'] },
} satisfies Pages<ProfilePages & { Profile: undefined }>;
