/** Pictures that carry words, under one key for each language. */
import { at, type Drawing, inset, put, stack } from '../draw';
import { gradient, ink, metal } from '../paint';
import { badge, icon } from '../recipes/icon';
import { type Envelope, packet, packetBubble } from '../recipes/packet';
import { evening, glow, rounded } from '../recipes/panel';
import { lines, word } from '../recipes/word';
import { disc, rect } from '../shapes';
import { by, type Entry, folder, type Lang } from './types';

/** The coin that opens a red packet. */
const openCoin = (text: string): Drawing =>
  stack(
    disc('rgba(0,0,0,.18)'),
    inset(2, disc(metal.sun, '#fff3c4', 2)),
    inset(10, disc('none', 'rgba(122,61,5,.4)', 1)),
    at(0.2, 0.3, 0.6, 0.4, word(text, '#8a3a0a', { face: 'serif' })),
  );

const feature = (sign: string, text: string): Drawing =>
  stack(
    at(0.2, 0, 0.6, 0.66, badge(sign, metal.gold, metal.night, { share: 0.46, weight: 2 })),
    at(0.02, 0.78, 0.96, 0.2, word(text, ink.quiet, { size: 14 })),
  );
const clubLife = (lang: Lang): Drawing =>
  stack(
    at(0.02, 0.1, 0.3, 0.8, feature('gamepad-2', by(lang, '一起玩游戏', 'Play games'))),
    at(0.35, 0.1, 0.3, 0.8, feature('gift', by(lang, '每日领红包', 'Daily Hongbao'))),
    at(0.68, 0.1, 0.3, 0.8, feature('users-round', by(lang, '认识新朋友', 'Meet people'))),
  );

/** Explains how to swipe the cards of recommended members: left to pass, right to like. */
const swipeGuide =
  (lang: Lang): Drawing =>
  ({ width, height, time }) => {
    const middle = height * 0.42;
    const side = (x: number, sign: string, arrow: string, text: string, colour: string) =>
      stack(
        put(
          x,
          middle - 44,
          72,
          72,
          badge(sign, ink.white, colour, { share: 0.46, weight: 2.4, fill: sign === 'heart' }),
        ),
        put(x + 6, middle + 42, 60, 22, icon(arrow, ink.white, { weight: 2 })),
        put(x - 24, middle + 74, 120, 24, word(text, ink.white, { size: 17 })),
      );
    return stack(
      rect('rgba(0,0,0,.74)'),
      side(54, 'x', 'move-left', by(lang, '左滑 没兴趣', 'Swipe to pass'), 'rgba(255,255,255,.22)'),
      side(width - 126, 'heart', 'move-right', by(lang, '右滑 想认识', 'Swipe to like'), metal.rose),
      put(width / 2 - 24, middle + 130, 48, 56, icon('pointer', ink.white, { weight: 2.2 })),
      put(
        width / 2 - 70,
        middle + 226,
        140,
        40,
        stack(
          rect('none', { radius: 20, stroke: ink.white, weight: 1.2 }),
          word(by(lang, '我知道了', 'Got it'), ink.white, { size: 16 }),
        ),
      ),
    )({ width, height, time });
  };

const invitation = (lang: Lang): Drawing =>
  rounded(
    10,
    stack(
      evening({ light: [0.5, 0.2], seed: 101, glow: 0.5, dots: 40 }),
      at(
        0.08,
        0.1,
        0.84,
        0.13,
        word(by(lang, '邀请好友 一起赚钻石', 'Invite friends, earn diamonds'), metal.gold, {
          face: 'serif',
          size: 22,
        }),
      ),
      ...(
        [
          ['user-round-plus', by(lang, '推荐好友', 'Introduce')],
          ['badge-check', by(lang, '好友通过审核', 'They join')],
          ['gem', by(lang, '获得奖励', 'Get rewards')],
        ] as const
      ).map(([sign, text], i) =>
        stack(
          at(
            0.09 + i * 0.3,
            0.36,
            0.22,
            0.34,
            badge(sign, metal.gold, 'rgba(217,180,106,.16)', { weight: 2 }),
          ),
          at(0.04 + i * 0.3, 0.76, 0.32, 0.1, word(text, '#e6e2d8', { size: 14 })),
        ),
      ),
      ...[0, 1].map((i) => at(0.325 + i * 0.3, 0.5, 0.05, 0.06, icon('chevron-right', ink.gold))),
    ),
  );

const noVideo = (lang: Lang, small: boolean): Drawing =>
  stack(
    rect(gradient(['#34312c', '#1b1a18'])),
    at(0, 0.1, 1, 0.6, glow(ink.gold, 0.18)),
    ({ width, height, time }) => {
      const size = Math.min(width, height) * (small ? 0.4 : 0.24);
      return put(
        (width - size) / 2,
        height * 0.4 - size / 2,
        size,
        size,
        badge('video-off', metal.gold, 'rgba(217,180,106,.12)', { weight: small ? 2 : 2.6 }),
      )({ width, height, time });
    },
    at(
      0.18,
      small ? 0.62 : 0.51,
      0.64,
      small ? 0.1 : 0.03,
      word(by(lang, '暂无画面', 'No video'), 'rgba(255,255,255,.7)'),
    ),
  );

const heading = (text: string, paint = metal.gold): Drawing =>
  word(text, paint, { face: 'serif', align: 'left' });

/** The picture of the update screen, with the word "Updating" and a sentence below. */
const updating = (lang: Lang): Drawing =>
  stack(
    at(0.1, 0, 0.8, 0.5, word(by(lang, '正在更新', 'Updating'), metal.gold, { face: 'serif', spacing: 10 })),
    at(
      0,
      0.68,
      1,
      0.26,
      word(by(lang, '好事值得片刻等待', 'Good things take a moment'), 'rgba(255,255,255,.6)', {
        face: 'sans',
      }),
    ),
  );

const bubbles: [name: string, zh: string, en: string, look: Envelope][] = [
  ['day', '每日红包', 'Daily Hongbao', 'red'],
  ['gold', '福利红包', 'Bonus Hongbao', 'gold'],
  ['reward', '任务红包', 'Reward Hongbao', 'red'],
  ['task', '任务红包', 'Task Hongbao', 'gold'],
  ['world', '世界红包', 'World Hongbao', 'night'],
  ['party', '聚会红包', 'Event Hongbao', 'red'],
];
const kinds: [zh: string, en: string, look: Envelope][] = [
  ['每日', 'Daily', 'red'],
  ['福利', 'Bonus', 'gold'],
  ['世界', 'World', 'night'],
  ['任务', 'Reward', 'red'],
  ['充值', 'Reward', 'gold'],
  ['聚会', 'Event', 'red'],
  ['秘书', 'Secretary', 'night'],
];
const kindPacket = (text: string, look: Envelope): Drawing =>
  packet('福', look, at(0.14, 0.72, 0.72, 0.15, word(text, look === 'gold' ? ink.brown : '#ffe9a8')));

export const worded = [
  folder('i18nAssets', {
    hotTip: [240, 64, updating('zh'), 'hot-tip.png'],
    hotTipEn: [240, 64, updating('en'), 'hot-tip-en.png'],
    packet_open_icon: [100, 100, openCoin('開'), 'packet-open-icon.png'],
    en_packet_open_icon: [100, 100, openCoin('OPEN'), 'en-packet-open-icon.png'],
    no_club_bg: [345, 160, clubLife('zh'), 'no-club-bg.png'],
    no_club_bg_en: [345, 160, clubLife('en'), 'no-club-bg-en.png'],
    select_girl_intro: [375, 667, swipeGuide('zh'), 'select-user-guide-bg.png', { scale: 2 }],
    select_girl_intro_en: [375, 667, swipeGuide('en'), 'select-user-guide-bg-en.png', { scale: 2 }],
    select_girl_intro_en_iphonex: [
      375,
      812,
      swipeGuide('en'),
      'select-user-guide-bg-en-iphonex.png',
      { scale: 2 },
    ],
    select_girl_intro_iphonex: [375, 812, swipeGuide('zh'), 'iPhoneXIntro.png', { scale: 2 }],
    pay_tip: [260, 20, word('支付遇到问题？请联系客服', ink.gold, { face: 'sans', size: 13 }), 'tip.png'],
    pay_tip_en: [
      260,
      20,
      word('Trouble paying? Contact Help Center', ink.gold, { face: 'sans', size: 13 }),
      'tipen.png',
    ],
    register_zh_font: [
      240,
      96,
      lines(['遇见', '值得遇见的人'], metal.gold, { face: 'serif', size: 36, spacing: 6 }),
      'font1.png',
    ],
    register_en_font: [
      260,
      96,
      lines(['Meet people', 'worth meeting'], metal.gold, { face: 'serif', size: 36 }),
      'en_font.png',
    ],
    invite_intro: [329, 216, invitation('zh'), 'invite-intro.png'],
    invite_intro_en: [329, 216, invitation('en'), 'invite-intro-en.png'],
    video_call_default_bg: [375, 812, noVideo('zh', false), 'default.png', { scale: 2 }],
    video_call_default_en_bg: [375, 812, noVideo('en', false), 'default-en.png', { scale: 2 }],
    video_call_default_min_en_bg: [100, 150, noVideo('en', true), 'default-min-en.png'],
    vipCodeTitle: [
      234,
      63,
      stack(
        at(0, 0, 1, 0.56, heading('会员兑换码')),
        at(
          0,
          0.72,
          1,
          0.24,
          word('一码开启您的会员之旅', 'rgba(255,255,255,.66)', { face: 'sans', align: 'left' }),
        ),
      ),
    ],
    vipCodeTitleEn: [
      285,
      62,
      stack(
        at(0, 0, 1, 0.56, heading('Redemption Code')),
        at(
          0,
          0.72,
          1,
          0.26,
          word('One code opens the house for you', 'rgba(255,255,255,.66)', { face: 'sans', align: 'left' }),
        ),
      ),
    ],
    glamourStarZh: [144, 24, heading('昨日魅力之星'), 'glamour_star_zh.png'],
    glamourStarEn: [156, 24, heading("Yesterday's Star"), 'glamour_star_en.png'],
  }),
  folder('i18nAssets/packet', {
    ...Object.fromEntries(
      bubbles.flatMap(([name, zh, en, look]) =>
        (['left', 'right'] as const).flatMap((side): [string, Entry][] => [
          [
            `${side}_${name}_packet_zh`,
            [220, 76, packetBubble(zh, side, look), `packet-${name}-${side}.png`],
          ],
          [
            `${side}_${name}_packet_en`,
            [220, 76, packetBubble(en, side, look), `en-packet-${name}-${side}.png`],
          ],
        ]),
      ),
    ),
    ...Object.fromEntries(
      kinds.map(([zh, , look], i): [string, Entry] => [
        `packet_${i + 1}`,
        [84, 108, kindPacket(zh, look), `packet-${i + 1}.png`],
      ]),
    ),
    ...Object.fromEntries(
      kinds
        .slice(0, 6)
        .map(([, en, look], i): [string, Entry] => [
          `packet_${i + 1}_en`,
          i === 4 ? 'packet_4_en' : [84, 108, kindPacket(en, look), `packet-${i + 1}-en.png`],
        ]),
    ),
    left_blank_packet_zh: [220, 76, packetBubble('', 'left'), 'packet-blank-left.png'],
    right_blank_packet_zh: [220, 76, packetBubble('', 'right'), 'packet-blank-right.png'],
    left_blank_packet_en: 'left_blank_packet_zh',
    right_blank_packet_en: 'right_blank_packet_zh',
    redPacket: [84, 108, packet('福')],
  }),
];
