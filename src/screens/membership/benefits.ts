import type { PictureName } from '../../components/Picture';
import type { CardType } from './offers';

/** The extras of the membership cards besides the diamonds. They are described in Chinese only. */

export const badges = {
  black: 'blackShare',
  gold: 'goldShare',
  silver: 'silverShare',
} as const satisfies Record<CardType, PictureName>;

const boat = '价值 ￥10000/次';
const room = ['serviceVipRoom', '价值 ￥1000/次'] as const;
const fish = '价值 1314/份';
const manager = ['serviceManager', '价值 ￥10000/月'] as const;

export const services = {
  black: [
    ['serviceWineShop', '价值 ￥4800'],
    ['serviceBoat', boat],
    ['serviceDisney', '价值 ￥4000'],
    room,
    ['serviceFish', fish],
    manager,
  ],
  gold: [
    ['serviceOnceBoat', boat],
    ['serviceTwoDisney', '价值 ￥2000'],
    room,
    ['serviceFish', fish],
    manager,
  ],
  silver: [room, ['serviceOneFish', fish], manager],
} as const satisfies Record<CardType, readonly (readonly [PictureName, string])[]>;

const invitations: Record<CardType, number> = { black: 3, gold: 2, silver: 1 };

export const privilegesOf = (card: CardType): [picture: PictureName, name: string, more: string][] => [
  ['ic_restaurant', '米其林餐厅', '优先订位服务'],
  ['ic_ticket', '明星演唱会', '前排座位优先预订'],
  ['ic_trip', '高级旅游定制', '全球景点一站服务'],
  ['ic_WineShop', '高级酒店5折起', '旺季价格不变'],
  ['ic_authority', '官方活动', `每月${invitations[card]}个邀请名额`],
  ['ic_mysterious', '个人身份保密', '无需照片视频审核'],
];

/** Summaries of the membership cards' extras for members who don't read Chinese. */
export const inEnglish = {
  services: {
    black:
      'Free for a year: a luxury hotel, yacht trips, a theme park, airport lounges, seafood gift boxes and a personal butler.',
    gold: 'Free for a year: a yacht trip, a theme park for two, airport lounges, seafood gift boxes and a personal butler.',
    silver: 'Free for a year: airport lounges, a seafood gift box and a personal butler.',
  } satisfies Record<CardType, string>,
  privilegesOf: (card: CardType) =>
    `Tables at Michelin restaurants, front rows at concerts, tailored trips, hotels from half price, invitations to our events (${invitations[card]} a month), and no photos or videos to be reviewed.`,
};
