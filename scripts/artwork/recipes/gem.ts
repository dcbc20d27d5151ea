/** The diamond, which is the app's currency: a cut gem, drawn facet by facet. */
import { art, type Drawing } from '../draw';

const cuts = {
  gold: ['#f2cf72', '#fff3c9', '#f8df95', '#ffeaae', '#e0ae45', '#d59f36', '#f3c95f', '#b27d22'],
  silver: ['#dfe6ec', '#ffffff', '#eef3f7', '#f8fbfd', '#b9c6d1', '#a3b4c2', '#d3dde5', '#8598a8'],
  night: ['#6d6350', '#a8966c', '#857755', '#97865f', '#4b4437', '#3f392e', '#5f5643', '#2a2620'],
} as const;

const facets = [
  'M1 9 7 2 9 9Z',
  'M7 2h7L9 9Z',
  'M14 2l5 7H9Z',
  'M14 2h7l-2 7Z',
  'M21 2l6 7h-8Z',
  'M1 9h8l5 14Z',
  'M9 9h10l-5 14Z',
  'M19 9h8L14 23Z',
];

export const gem = (cut: keyof typeof cuts = 'gold'): Drawing =>
  art(
    28,
    25,
    facets
      .map(
        (facet, i) =>
          `<path d="${facet}" fill="${cuts[cut][i]}" stroke="${cuts[cut][i]}" stroke-width=".35" stroke-linejoin="round"/>`,
      )
      .join(''),
  );
