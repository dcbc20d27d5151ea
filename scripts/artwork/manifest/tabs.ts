import { art, at, type Drawing, stack } from '../draw';
import { ink, metal, type Paint } from '../paint';
import { icon } from '../recipes/icon';
import { disc } from '../shapes';
import { folder } from './types';

/** An inactive tab's icon, from paths on a 28-point grid. An active one is `solid`. */
const outline = (body: string, paint: Paint): Drawing =>
  art(
    28,
    28,
    `<g fill="none" stroke="${paint}" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round">${body}</g>`,
  );
const solid = (body: string, detail: string): Drawing =>
  art(
    28,
    28,
    `<g fill="${metal.softGold}" stroke="${metal.softGold}" stroke-width="1.7" stroke-linejoin="round">${body}</g><g fill="none" stroke="#1e1e1e" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round">${detail}</g>`,
  );

const house =
  '<path d="M4.5 12.6 12.6 5.2a2.1 2.1 0 0 1 2.8 0l8.1 7.4M6.6 11v10a2.4 2.4 0 0 0 2.4 2.4h10a2.4 2.4 0 0 0 2.4-2.4V11"/>';
const houseFilled =
  '<path d="M4.8 13 12.6 5.2a2.1 2.1 0 0 1 2.8 0l7.8 7.8a1 1 0 0 1-.7 1.7h-1.1V21a2.4 2.4 0 0 1-2.4 2.4H9A2.4 2.4 0 0 1 6.6 21v-6.3H5.5a1 1 0 0 1-.7-1.7Z"/>';
const smile = '<path d="M10.6 17.2c1.9 1.9 4.9 1.9 6.8 0"/>';
const bubble =
  '<path d="M14 4.6c5.8 0 10 3.8 10 8.8s-4.2 8.8-10 8.8c-1.2 0-2.3-.16-3.4-.47L5.6 23.6l1.2-4.1C5 17.9 4 15.8 4 13.4c0-5 4.2-8.8 10-8.8Z"/>';
const talk = '<path d="M9.6 11.7h8.8M9.6 15.5h5.4"/>';
const globe = '<circle cx="14" cy="14" r="9.6"/>';
const needle = 'm18.2 9.8-2.7 5.7-5.7 2.7 2.7-5.7Z';
const person = '<circle cx="14" cy="9.4" r="4.8"/><path d="M4.9 23.4c.7-4.5 4.4-7 9.1-7s8.4 2.5 9.1 7"/>';
const personFilled =
  '<circle cx="14" cy="9.4" r="4.8"/><path d="M4.9 23.4c.7-4.5 4.4-7 9.1-7s8.4 2.5 9.1 7Z"/>';

const clubSign = (ground: Paint, people: Paint): Drawing =>
  stack(disc(ground), at(0.2, 0.22, 0.6, 0.52, icon('users-round', people, { weight: 1.9 })));

/** The icons of the tabs. `common.ts` adds a Christmas hat to them. */
export const tabSigns = {
  home: { active: solid(houseFilled, smile), inactive: outline(house + smile, ink.mist) },
  chat: { active: solid(bubble, talk), inactive: outline(bubble + talk, ink.mist) },
  discover: {
    active: solid(globe, `<path fill="#1e1e1e" d="${needle}"/>`),
    inactive: outline(`${globe}<path d="${needle}"/>`, ink.mist),
  },
  profile: { active: solid(personFilled, ''), inactive: outline(person, ink.mist) },
};

export const tabs = [
  folder('tabs', {
    home_active: [28, 28, tabSigns.home.active],
    home_inactive: [28, 28, tabSigns.home.inactive, 'home.png'],
    chat_active: [28, 28, tabSigns.chat.active],
    chat_inactive: [28, 28, tabSigns.chat.inactive, 'chat.png'],
    club_active: [40, 40, clubSign(metal.softGold, ink.coal)],
    club_inactive: [40, 40, clubSign('#4a4844', ink.mist), 'club.png'],
    discover_active: [28, 28, tabSigns.discover.active],
    discover_inactive: [28, 28, tabSigns.discover.inactive, 'discover.png'],
    profile_active: [28, 28, tabSigns.profile.active],
    profile_inactive: [28, 28, tabSigns.profile.inactive, 'profile.png'],
  }),
  folder('tabs/animated', {
    animatedHome: [28, 28, outline(house + smile, ink.mist), 'home.png'],
    animatedChat: [28, 28, outline(bubble, ink.mist), 'chat.png'],
    animatedDiscover: [28, 28, outline(globe, ink.mist), 'discover.png'],
    animatedProfile: [28, 28, outline(person, ink.mist), 'profile.png'],
    animatedDiscoverInner: [
      9,
      15,
      art(
        9,
        15,
        `<path d="M4.5 1 7.6 7.5 4.5 14 1.4 7.5Z" fill="none" stroke="${ink.mist}" stroke-width="1.2" stroke-linejoin="round"/>`,
      ),
      'discover-inner.png',
    ],
    animatedDiscoverInnerActive: [
      9,
      15,
      art(9, 15, `<path d="M4.5 1 7.6 7.5 4.5 14 1.4 7.5Z" fill="${ink.slate}"/>`),
      'discover-inner-active.png',
    ],
  }),
];
