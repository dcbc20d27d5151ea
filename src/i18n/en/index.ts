import { call } from './call';
import { chat } from './chat';
import { club } from './club';
import { clubroom } from './clubroom';
import { common } from './common';
import { competition } from './competition';
import { dates } from './dates';
import { emoticons } from './emoticons';
import { games } from './games';
import { home } from './home';
import { lifestyle } from './lifestyle';
import { media } from './media';
import { party } from './party';
import { profile } from './profile';
import { settings } from './settings';
import { shell } from './shell';
import { signin } from './signin';
import { tasks } from './tasks';
import { wallet } from './wallet';
import { world } from './world';

export const en = {
  ...call,
  ...chat,
  ...club,
  ...clubroom,
  ...common,
  ...competition,
  ...dates,
  ...emoticons,
  ...games,
  ...home,
  ...lifestyle,
  ...media,
  ...party,
  ...profile,
  ...settings,
  ...shell,
  ...signin,
  ...tasks,
  ...wallet,
  ...world,
};
