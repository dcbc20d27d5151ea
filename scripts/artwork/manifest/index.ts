import { chat } from './chat';
import { club } from './club';
import { common } from './common';
import { discover } from './discover';
import { games } from './games';
import { home } from './home';
import { member } from './member';
import { register } from './register';
import { stickers } from './stickers';
import { tabs } from './tabs';
import type { Folder } from './types';
import { worded } from './worded';

export { launch } from './launch';
export { localised } from './localised';

export const folders: Folder[] = [
  ...games,
  ...chat,
  ...stickers,
  ...club,
  ...common,
  ...discover,
  ...home,
  ...worded,
  ...member,
  ...register,
  ...tabs,
];
