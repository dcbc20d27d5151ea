import { at, type Drawing, dim, inset, put, stack } from '../draw';
import { gradient, ink, lamp, metal } from '../paint';
import { sample } from '../recipes/clip';
import { badge, icon, tick } from '../recipes/icon';
import { raven } from '../recipes/mark';
import { darkCard, frameVeil, silk, veil } from '../recipes/panel';
import { word } from '../recipes/word';
import { disc, dust, rect, ring, sparkles } from '../shapes';
import { type Entry, folder } from './types';

const thumb = (name: string, colour: string, fill = false): Entry => [
  15,
  14,
  icon(name, colour, { weight: 1.3, fill }),
];
const named = (entry: Entry, file: string): Entry =>
  typeof entry === 'string' ? entry : [entry[0], entry[1], entry[2], file];

/** A tab's title as a picture: gold and large while its page is shown. */
const heading = (text: string, active: boolean): Entry => [
  52,
  30,
  word(text, active ? metal.gold : 'rgba(255,255,255,.72)', { size: active ? 19 : 16 }),
];
const rankHeading = (text: string, active: boolean): Entry => [
  68,
  24,
  word(text, active ? metal.gold : 'rgba(255,255,255,.66)', { size: active ? 19 : 16 }),
];

/** The background of a member's page: cool for men, warm for women, gold dust for both. */
const pageGround = (light: string, ground: string): Drawing =>
  stack(
    rect(gradient([ground, '#1e1e1e', '#1a1a1a'])),
    rect(lamp(light, 0.42, [0.8, 0.02, 0.7])),
    rect(lamp('#d9b46a', 0.2, [0.1, 0.12, 0.5])),
    dust('#f0d79a', 22, { seed: 61 }),
  );
const male = pageGround('#6d8fb5', '#232a33');
const female = pageGround('#b56d84', '#33232a');

/** The black card, with room for the app's texts at its lower left. */
const blackCard = (state: 'new' | 'used' | 'returned'): Drawing => {
  const card = stack(
    darkCard(12),
    silk(metal.gold, 0.12),
    dust('#f0d79a', 16, { seed: 71 }),
    at(0.66, 0.14, 0.26, 0.42, raven()),
    at(0.07, 0.1, 0.4, 0.09, word('BLACK CARD', metal.gold, { align: 'left', spacing: 8 })),
  );
  return state === 'new' ? card : dim(state === 'used' ? 0.7 : 0.45, card);
};

/** The badge of a member who takes part in the film competition. */
const raceSign: Drawing = stack(
  at(0.16, 0.18, 0.82, 0.64, rect(metal.softGold, { radius: 99 })),
  at(
    0.01,
    0.04,
    0.54,
    0.92,
    stack(badge('trophy', metal.gold, metal.night, { share: 0.52, weight: 1.9 }), ring(metal.gold, 1.2)),
  ),
  // An icon, not a word, because both languages share the picture.
  at(0.58, 0.32, 0.28, 0.36, icon('clapperboard', ink.brown, { weight: 1.7 })),
);

export const home = [
  folder('home', {
    girl: [240, 320, sample('woman'), 'girl.mp4', { scale: 2, seconds: 5 }],
    icon_add: [14, 14, icon('plus', ink.white, { weight: 1.8 })],
    icon_more: [20, 18, icon('ellipsis', ink.white, { weight: 2.4, pad: 1, fill: true })],
    icon_pause: [30, 30, badge('pause', ink.white, 'rgba(0,0,0,.35)', { fill: true, share: 0.4 })],
    icon_play: [
      50,
      50,
      stack(
        ring('rgba(255,255,255,.9)', 1.6),
        at(0.37, 0.31, 0.34, 0.38, icon('play', ink.white, { fill: true })),
      ),
    ],
    err_holder: [
      375,
      375,
      stack(rect('#2b2a29'), at(0.38, 0.38, 0.24, 0.24, icon('image-off', '#6c6a66', { weight: 3 }))),
      'err_holder.jpg',
      { scale: 1.5 },
    ],
    netError: [16, 16, icon('wifi-off', ink.gold, { weight: 1.4 })],
    homeBackArrow: [12, 20, icon('chevron-left', ink.white, { weight: 2 })],
    clubIcon: [20, 20, icon('users-round', ink.gold)],
    missionIcon: [20, 20, icon('clipboard-list', ink.gold)],
    user_record: [76, 44, raceSign],
    girl_video: 'girl',
    homePageHeaderShadow: [375, 120, veil(0.55, 0), undefined, { scale: 1 }],
    glamourStarBg: [
      40,
      1,
      rect(
        gradient(
          [
            ['#d9b46a', 0, 1],
            ['#d9b46a', 1, 0],
          ],
          0,
        ),
      ),
    ],
    gift_gray: [14, 13, icon('gift', ink.grey, { weight: 1.2 })],
    close_gray: [26, 26, icon('x', ink.grey, { weight: 1.8, pad: 3 })],
    glamour_star_icon: [
      70,
      70,
      stack(
        disc(metal.softGold),
        at(0.16, 0.14, 0.68, 0.68, icon('star', ink.white, { weight: 2, fill: true })),
        sparkles('#fff', [
          [0.82, 0.26, 0.18],
          [0.2, 0.76, 0.12],
        ]),
      ),
      'glamour_star.png',
    ],
    gift_black: [14, 13, icon('gift', '#333333', { weight: 1.2 })],
    black_mask: [315, 369, frameVeil(0.2, 0.8, 0.2, 0.5), undefined, { scale: 1 }],
    select: [18, 18, ring(ink.mist, 1.2)],
    selected: [18, 18, tick(metal.softGold)],
    fiinishedMissonPlayIcon: [
      20,
      20,
      badge('play', ink.white, 'rgba(0,0,0,.5)', { fill: true, share: 0.44, weight: 1 }),
    ],
    fiinishedMissonlikeIcon: named(thumb('thumbs-up', '#333333'), 'likeIcon.png'),
    fiinishedMissonlikedIcon: named(thumb('thumbs-up', ink.bronze, true), 'likedIcon.png'),
    finishedMissonUnlikeIcon: named(thumb('thumbs-down', ink.grey), 'unlike.png'),
    finishedMissonUnlikeIcon2: named(thumb('thumbs-down', '#333333'), 'unlike2.png'),
    finishedMissonUnlikedIcon: named(thumb('thumbs-down', ink.bronze, true), 'unlikedIcon.png'),
    fiinishedMissonGraylikeIcon: named(thumb('thumbs-up', '#c4c4c4'), 'grayLikeIcon.png'),
    finishedMissonGrayUnlikeIcon: named(thumb('thumbs-down', '#c4c4c4'), 'grayUnlikeIcon.png'),
    homeTabItemBg: [375, 667, frameVeil(0.45, 0.72, 0.22, 0.58), undefined, { scale: 1 }],
    home_header_nearest: heading('附近', true),
    home_header_nearest_en: heading('Nearby', true),
    home_header_recentActive: heading('活跃', true),
    home_header_recentActive_en: heading('Recent', true),
    home_header_latestMembers: heading('新人', true),
    home_header_latestMembers_en: heading('New', true),
    homePageMoreIcon: [20, 20, icon('ellipsis', ink.white, { weight: 2.4, pad: 1, fill: true })],
    newHomePagePlayIcon: [
      30,
      30,
      stack(
        disc(metal.softGold, '#1e1e1e', 1.6),
        at(0.37, 0.31, 0.34, 0.38, icon('play', ink.white, { fill: true, weight: 1 })),
      ),
    ],
    newGiftIcon: [30, 30, badge('gift', ink.gold, 'rgba(255,255,255,.14)')],
    signatureIcon: [14, 14, icon('pen-line', ink.gold, { weight: 1.3 })],
    newClubIcon: [20, 20, icon('users-round', ink.white)],
    newClubBg: [
      345,
      72,
      stack(rect('rgba(255,255,255,.08)', { radius: 8 }), inset(0, silk(metal.gold, 0.06))),
    ],
    home_header_underLine: [34, 1, rect(ink.gold)],
    homePageBg_male: [375, 667, male, undefined, { scale: 1 }],
    homePageBg_male_x: [375, 812, male, undefined, { scale: 1 }],
    homePageBg_female: [375, 667, female, undefined, { scale: 1 }],
    homePageBg_female_x: [375, 812, female, undefined, { scale: 1 }],
    signatureLeft: [23, 37, put(8, 7, 10, 8, word('“', ink.gold, { face: 'serif' }))],
    signatureRight: [23, 37, put(5, 22, 10, 8, word('”', ink.gold, { face: 'serif' }))],
    activityArrow: [4, 6, icon('chevron-right', '#f8c81c', { weight: 1 })],
    home_chat: [30, 30, badge('message-circle-more', ink.white, metal.softGold)],
    worldWallDetailMask: [375, 667, frameVeil(0.6, 0.7, 0.2, 0.7), 'worldWallMask.png', { scale: 1 }],
    worldWallDetailMask_x: [375, 812, frameVeil(0.6, 0.7, 0.2, 0.7), 'worldWallMask_x.png', { scale: 1 }],
    home_header_nearestInactive: heading('附近', false),
    home_header_nearestInactive_en: heading('Nearby', false),
    home_header_recentInactive: heading('活跃', false),
    home_header_recentInactive_en: heading('Recent', false),
    home_header_latestMembersInactive: heading('新人', false),
    home_header_latestMembersInactive_en: heading('New', false),
    blackCardBg: [314, 195, blackCard('new')],
    blackCardSmallBg: [266, 173, blackCard('new'), 'black_card_small.png'],
    blackCardReclaimBg: [266, 173, blackCard('returned'), 'black_card_reclaim.png'],
    blackCardUsedBg: [266, 173, blackCard('used'), 'black_card_used.png'],
    icTabZhFortuneActive: rankHeading('实力榜', true),
    icTabZhFortuneInActive: rankHeading('实力榜', false),
    icTabZhGlamourActive: rankHeading('魅力榜', true),
    icTabZhGlamourInActive: rankHeading('魅力榜', false),
    icTabEnFortuneActive: rankHeading('Fortune', true),
    icTabEnFortuneInActive: rankHeading('Fortune', false),
    icTabEnGlamourActive: rankHeading('Glamour', true),
    icTabEnGlamourInActive: rankHeading('Glamour', false),
  }),
];
