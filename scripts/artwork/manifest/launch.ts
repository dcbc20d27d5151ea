import { at, type Drawing, masked, stack } from '../draw';
import { gradient, lamp } from '../paint';
import { appIcon, raven } from '../recipes/mark';
import { rect } from '../shapes';
import type { Picture } from './types';

/** The front layer of Android's app icon. Phones cut a circle or a square out of its middle two thirds. */
const foreground: Drawing = at(0.29, 0.29, 0.42, 0.42, raven());

/** Pictures that the phone or the browser shows by itself; `app.json` names them, not the registry. */
export const launch: Record<string, Picture> = {
  icon: [256, 256, appIcon(0), 'icon.png', { scale: 4 }],
  adaptiveIcon: [256, 256, foreground, 'adaptive-icon.png', { scale: 4 }],
  adaptiveGround: [
    256,
    256,
    stack(rect(gradient(['#2c2822', '#141312'], 60)), rect(lamp('#d9b46a', 0.28, [0.5, 0.42, 0.4]))),
    'adaptive-icon-ground.png',
    { scale: 2 },
  ],
  notificationIcon: [
    24,
    24,
    masked(raven('#fff', '#000'), rect('#fff')),
    'notification-icon.png',
    { scale: 4 },
  ],
  splash: [200, 200, at(0.14, 0.14, 0.72, 0.72, raven()), 'splash.png', { scale: 4 }],
  favicon: [48, 48, appIcon(11), 'favicon.png', { scale: 2 }],
};
