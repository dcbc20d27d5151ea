import type { Drawing } from '../draw';
import { banana, bunny, type Face } from '../recipes/character';
import { figure, type Motion, prop, sticker } from '../recipes/figure';
import { type Entry, folder } from './types';

/** Here and in the lists below, a sticker's number is its place in the list, from 1. */
const faces: [name: string, motion: Motion, beside?: Drawing][] = [
  ['face-blowing-a-kiss', 'sway', prop('kiss-mark', 0.66, 0.04, 0.3)],
  ['zany-face', 'rock'],
  ['skull', 'shake', prop('candle', 0.68, 0.6, 0.3)],
  ['smiling-face-with-hearts', 'bounce'],
  ['face-exhaling', 'nod'],
  ['loudly-crying-face', 'shake'],
  ['face-with-steam-from-nose', 'nod'],
  ['partying-face', 'bounce', prop('musical-notes', 0.68, 0.02, 0.3)],
  ['crying-face', 'shake'],
  ['smiling-face-with-horns', 'rock'],
  ['grinning-face-with-sweat', 'sway'],
  ['smirking-face', 'nod', prop('crown', 0.3, 0, 0.4)],
  ['slightly-smiling-face', 'nod'],
  ['face-with-raised-eyebrow', 'rock', prop('red-question-mark', 0.72, 0.02, 0.26)],
  ['confused-face', 'sway'],
  ['face-with-symbols-on-mouth', 'shake', prop('collision', 0.68, 0.02, 0.3)],
  ['relieved-face', 'nod', prop('thumbs-up', 0.66, 0.62, 0.34)],
  ['hot-face', 'shake', prop('fire', 0.7, 0.02, 0.28)],
  ['smiling-face-with-heart-eyes', 'beat', prop('red-heart', 0.68, 0.02, 0.28)],
  ['pouting-face', 'shake', prop('anger-symbol', 0.7, 0.02, 0.28)],
  ['face-with-thermometer', 'sway', prop('pill', 0.7, 0.66, 0.28)],
  ['winking-face', 'rock'],
  ['nerd-face', 'nod', prop('light-bulb', 0.7, 0.02, 0.28)],
  ['sleeping-face', 'beat'],
  ['face-with-tears-of-joy', 'rock'],
  ['face-with-spiral-eyes', 'rock'],
  ['smiling-face-with-sunglasses', 'nod', prop('sparkles', 0.7, 0.02, 0.28)],
  ['face-screaming-in-fear', 'shake', prop('double-exclamation-mark', 0.7, 0.02, 0.26)],
];

const rabbits: [face: Face, motion: Motion, beside: string][] = [
  [['happy', 'laugh'], 'bounce', 'thumbs-up'],
  [['happy', 'smile'], 'sway', 'scarf'],
  [['wink', 'smile'], 'shake', 'soap'],
  [['open', 'tongue'], 'nod', 'steaming-bowl'],
  [['open', 'smile'], 'sway', 'lollipop'],
  [['shut', 'teeth'], 'rock', 'crossed-swords'],
  [['wink', 'smile'], 'nod', 'teacup-without-handle'],
  [['happy', 'laugh'], 'bounce', 'ok-hand'],
  [['happy', 'smile'], 'sway', 'carrot'],
  [['wide', 'round'], 'shake', 'herb'],
  [['squeezed', 'laugh'], 'bounce', 'trophy'],
  [['hearts', 'smile'], 'beat', 'love-you-gesture'],
  [['wink', 'tongue'], 'rock', 'love-letter'],
  [['shades', 'smile'], 'nod', 'racing-car'],
  [['happy', 'teeth'], 'rock', 'top-hat'],
  [['happy', 'smile'], 'sway', 'bouquet'],
];

const bananas: [face: Face, motion: Motion, beside?: string][] = [
  [['wink', 'round'], 'shake', 'water-pistol'],
  [['shades', 'laugh'], 'bounce', 'sparkles'],
  [['squeezed', 'laugh'], 'bounce', 'party-popper'],
  [['happy', 'smile'], 'sway', 'ribbon'],
  [['squeezed', 'teeth'], 'shake', 'paw-prints'],
  [['squeezed', 'laugh'], 'rock', 'sweat-droplets'],
  [['happy', 'round'], 'bounce', 'balloon'],
  [['shut', 'laugh'], 'sway', 'musical-notes'],
  [['cross', 'teeth'], 'shake', 'high-voltage'],
  [['wide', 'flat'], 'shake', 'bell'],
  [['bored', 'smile'], 'rock', 'folding-hand-fan'],
  [['wink', 'laugh'], 'rock', 'camera-with-flash'],
  [['shut', 'smile'], 'shake', 'bathtub'],
  [['bored', 'flat'], 'nod', 'hourglass-not-done'],
  [['open', 'tongue'], 'nod', 'soft-ice-cream'],
  [['happy', 'teeth'], 'beat', 'camera'],
  [['shut', 'sad'], 'rock', 'broken-heart'],
  [['hearts', 'kiss'], 'sway', 'rose'],
  [['squeezed', 'laugh'], 'bounce', 'rocket'],
  [['cross', 'sad'], 'nod', 'cloud-with-rain'],
];

/** A set of stickers. Each one exists as a still PNG and as a GIF, under the same number. */
function set<T>(
  name: string,
  folderName: [png: string, gif: string],
  list: readonly T[],
  draw: (item: T) => Drawing,
) {
  const family = (kind: 'Png' | 'Gif'): Record<string, Entry> =>
    Object.fromEntries(
      list.map((item, i) => [
        `${name}${kind}_${i + 1}`,
        [98, 98, draw(item), `${i + 1}.${kind.toLowerCase()}`],
      ]),
    );
  return [
    folder(`chat/emoji_gif/${folderName[1]}`, family('Gif')),
    folder(`chat/emoji_gif/${folderName[0]}`, family('Png')),
  ];
}

export const stickers = [
  ...set('banana', ['banana_png', 'banana_gif'], bananas, ([face, motion, beside]) =>
    sticker(banana(...face), motion, beside ? prop(beside, 0.64, 0.05, 0.32) : undefined),
  ),
  ...set('emo', ['png', 'gif'], faces, ([name, motion, beside]) => sticker(figure(name), motion, beside)),
  ...set('wyw', ['wyw_png', 'wyw_gif'], rabbits, ([face, motion, beside]) =>
    sticker(bunny(...face), motion, prop(beside, 0.62, 0.62, 0.34)),
  ),
];
