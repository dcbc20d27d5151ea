import { art, at, type Drawing, dim, inset, put, shadow, stack } from '../draw';
import { gradient, ink, lamp, metal, type Paint } from '../paint';
import { figure } from '../recipes/figure';
import { gem } from '../recipes/gem';
import { badge, icon, tick } from '../recipes/icon';
import { packet } from '../recipes/packet';
import { burst, goldButton, paperCard, rounded, silk } from '../recipes/panel';
import { digits, word } from '../recipes/word';
import { disc, dust, rect, shape } from '../shapes';
import { both, by, type Entry, folder, type Lang } from './types';

const brown = ink.brown;

/** Gold lettering with a dark edge: the titles and signs of the animal raffle. */
const title = (text: string): Drawing =>
  word(text, metal.sun, { face: 'sansBold', outline: '#5a2a06', outlineWeight: 3 });
/** Plain brown lettering on paper. */
const label = (text: string): Drawing => word(text, brown);

/** A round wooden knob with a sign on it; pressed it is darker. */
const knob = (sign: string | Drawing, pressed = false): Drawing =>
  stack(
    disc(pressed ? gradient(['#a8752e', '#7c4f17']) : gradient(['#fbe0a0', '#d99a3c']), '#5a2a06', 1.4),
    at(0.29, 0.29, 0.42, 0.42, typeof sign === 'string' ? icon(sign, brown, { weight: 2.6 }) : sign),
  );

const goBack = knob('chevron-left');
const goBackPressed = knob('chevron-left', true);

const button = (text: string, pressed = false): Drawing =>
  stack(
    rect(pressed ? gradient(['#b5481c', '#8f2f10']) : gradient(['#ff9d4a', '#e0561f']), {
      radius: 99,
      stroke: '#fff0c4',
      weight: 1.4,
    }),
    at(0.12, 0.24, 0.76, 0.52, word(text, ink.white)),
  );

/** A frame with five windows, in which the game shows the five winning animals. */
const windows = (fill: Paint): Drawing =>
  stack(
    rect(gradient(['#f7c96a', '#b9772a']), { radius: 10, stroke: '#5a2a06', weight: 1.4 }),
    ...[0, 1, 2, 3, 4].map((i) => at(0.025 + i * 0.1915, 0.13, 0.184, 0.74, rect(fill, { radius: 6 }))),
  );

/** The background of a list's row, rounded at the `top` and `bottom` of the list. */
const strip = (top: boolean, bottom: boolean): Drawing => {
  const r = 10;
  return shape(
    '#fdf3dc',
    (w, h) =>
      `M0 ${top ? r : 0}${top ? `Q0 0 ${r} 0H${w - r}Q${w} 0 ${w} ${r}` : `H${w}`}V${bottom ? h - r : h}${bottom ? `Q${w} ${h} ${w - r} ${h}H${r}Q0 ${h} 0 ${h - r}` : 'H0'}Z`,
  );
};

const medal = (metalPaint: Paint, place: string): Drawing =>
  stack(
    at(
      0.12,
      0,
      0.76,
      0.62,
      shape(
        '#d8352c',
        (w, h) =>
          `M0 0H${w * 0.42}L${w * 0.62} ${h}H${w * 0.3}ZM${w} 0H${w * 0.58}L${w * 0.38} ${h}H${w * 0.7}Z`,
      ),
    ),
    at(0.14, 0.28, 0.72, 0.72, disc(metalPaint, '#fff', 0.8)),
    at(0.34, 0.44, 0.32, 0.4, word(place, brown)),
  );

/** The background of the animal raffle, an evening fair: a curtain of light over dark wood. */
const fair = stack(
  rect(gradient(['#5a2f12', '#2a1509', '#140a05'])),
  burst('#ffcf70', 0.5, 20, [0.5, 0.22], 0.7),
  rect(lamp('#ffcf70', 0.5, [0.5, 0.22, 0.6])),
  dust('#ffe9a8', 40, { seed: 14, from: 0.6, to: 2 }),
);

const prizeSign = (text: string) =>
  stack(
    at(
      0.02,
      0.2,
      0.96,
      0.78,
      rect(gradient(['#c4401f', '#7c1c0c']), { radius: 26, stroke: metal.sun, weight: 4 }),
    ),
    at(0.06, 0.56, 0.88, 0.37, rect('#3a0d05', { radius: 10 })),
    ...Array.from({ length: 17 }, (_, i) => at(0.071 + i * 0.0525, 0.46, 0.018, 0.05, disc('#fff3b0'))),
    at(0.22, 0.02, 0.56, 0.36, title(text)),
  );

const pickPanel = stack(
  rect(gradient(['#f7c96a', '#a8621f']), { radius: 22, stroke: '#5a2a06', weight: 2 }),
  put(10, 66, 355, 126, rect('#7c3a10', { radius: 14 })),
  ...[0, 1, 2, 3, 4].map((i) =>
    put(15 + i * 69, 74, 66, 110, rect(gradient(['#e9cf9a', '#fffaf0', '#e9cf9a']), { radius: 8 })),
  ),
);

const starBadge = (text: string): Drawing =>
  stack(
    rect(gradient(['#ff6a55', '#c22a20'], 0), { radius: 99 }),
    at(0.04, 0.1, 0.2, 0.8, figure('star')),
    at(0.28, 0.16, 0.66, 0.68, word(text, ink.white)),
  );

const emptyNote = (name: string, text: string): Drawing =>
  stack(
    strip(false, true),
    at(0.4, 0.14, 0.2, 0.42, dim(0.6, icon(name, '#b98a4a', { weight: 2 }))),
    at(0.2, 0.66, 0.6, 0.12, word(text, '#b98a4a')),
  );

const paper = (radius = 12): Drawing => paperCard(radius);

/** A dialog card of the animal raffle, with the colours of its evening fair at the edge. */
const fairCard: Drawing = stack(
  rect(gradient(['#f9cf72', '#d98a2f']), { radius: 18, stroke: '#fff0c4', weight: 2 }),
  inset(2, rounded(16, burst('#fff3c4', 0.55, 18, [0.5, 0.12], 0.7))),
);

const animal = (name: string): Entry => [50, 50, figure(name), `${name.replace('-face', '')}.png`];

const medalShield = (paint: Paint): Drawing =>
  stack(
    shape(
      paint,
      (w, h) =>
        `M${w / 2} 0 ${w} ${h * 0.18}V${h * 0.6}Q${w * 0.9} ${h * 0.86} ${w / 2} ${h}Q${w * 0.1} ${h * 0.86} 0 ${h * 0.6}V${h * 0.18}Z`,
    ),
    shape(
      'none',
      (w, h) =>
        `M${w / 2} 2.5 ${w - 2.5} ${h * 0.25}V${h * 0.58}Q${w * 0.84} ${h * 0.8} ${w / 2} ${h - 3}Q${w * 0.16} ${h * 0.8} 2.5 ${h * 0.58}V${h * 0.25}Z`,
      'rgba(255,255,255,.5)',
      0.8,
    ),
  );

/** Two hearts that find each other: the sign of the matchmaking questions. */
const matchSign = stack(
  disc(gradient(['#ff9aa8', '#e03a60'], 60)),
  at(0.16, 0.26, 0.44, 0.42, icon('heart', ink.white, { fill: true })),
  at(0.44, 0.4, 0.4, 0.38, icon('heart', '#e03a60', { fill: '#ffd9df', weight: 2 })),
);
const matchGround = stack(
  rect(gradient(['#4a1a2c', '#24121b', '#121212'])),
  rect(lamp('#ff8a9c', 0.4, [0.5, 0.12, 0.6])),
  dust('#ffd0b0', 30, { seed: 31, from: 0.6, to: 2 }),
);

type Words = (lang: Lang) => [width: number, height: number, drawing: Drawing];

const words: Record<string, Words> = {
  raffle_pool: (lang) => [328, 134, prizeSign(by(lang, '今日奖池', 'Prize Pool'))],
  raffle_last: (lang) => [
    271,
    33,
    stack(
      rect(gradient(['#7c1c0c', '#4a0f06'], 0), { radius: 17, stroke: metal.sun, weight: 1.4 }),
      at(0.07, 0.24, 0.27, 0.52, word(by(lang, '上期结果', 'Last Draw'), '#ffe9a8')),
    ),
  ],
  raffle_choose: (lang) => [139, 30, title(by(lang, '选择动物', 'Choose Animals'))],
  raffle_balance: (lang) => [62, 16, word(by(lang, '我的余额', 'Balance'), ink.white)],
  raffle_betAll: (lang) => [92, 32, button(by(lang, '一键购买', 'Bet All'))],
  raffle_random: (lang) => [92, 32, button(by(lang, '随机选择', 'Random'))],
  raffle_bet: (lang) => [
    231,
    58,
    stack(goldButton(), at(0.2, 0.26, 0.6, 0.48, label(by(lang, '立即竞猜', 'Place Bet')))),
  ],
  raffle_price: (lang) => [
    92,
    18,
    stack(
      at(0, 0, 0.72, 1, word(by(lang, '100 / 次', '100 a bet'), '#ffe9a8')),
      at(0.78, 0.05, 0.22, 0.9, gem()),
    ),
  ],
  raffle_done: (lang) => [
    173,
    153,
    stack(
      shadow(
        at(
          0.05,
          0.1,
          0.9,
          0.84,
          rect(gradient(['#fff6dc', '#f7c96a']), { radius: 20, stroke: '#e0561f', weight: 3 }),
        ),
        3,
        2,
      ),
      at(0.34, 0.2, 0.32, 0.36, tick(metal.green)),
      at(0.2, 0.66, 0.6, 0.16, label(by(lang, '竞猜成功', 'Bet Placed'))),
    ),
  ],
  raffle_rules: (lang) => [140, 28, title(by(lang, '游戏规则', 'Rules'))],
  raffle_bets: (lang) => [100, 22, title(by(lang, '竞猜记录', 'My Bets'))],
  raffle_history: (lang) => [100, 17, title(by(lang, '历史开奖', 'Past Draws'))],
  raffle_day: (lang) => [110, 24, title(by(lang, '每日结果', 'Daily Result'))],
  raffle_join: (lang) => [188, 48, button(by(lang, '我也要参与', 'Join In'))],
  raffle_noStar: (lang) => [
    345,
    152,
    emptyNote('star', by(lang, '今日福星虚位以待', 'No lucky stars today')),
  ],
  raffle_noBets: (lang) => [330, 155, emptyNote('notebook-pen', by(lang, '还没有参与记录', 'No bets yet'))],
  raffle_result: (lang) => [66, 17, label(by(lang, '开奖结果', 'Result'))],
  raffle_star: (lang) => [44, 11, starBadge(by(lang, '今日福星', 'Lucky stars'))],
  raffle_randomBets: (lang) => [91, 17, label(by(lang, '随机购买结果', 'Random Bets'))],
  raffle_placed: (lang) => [54, 15, label(by(lang, '成功购买', 'Placed'))],
  raffle_betsFor: (lang) => [70, 15, label(by(lang, '组排列 共计', 'bets for'))],
  raffle_details: (lang) => [128, 33, button(by(lang, '查看详情', 'View Bets'))],
};

/** The labels of the raffle, in both languages. */
export const raffleWords = Object.fromEntries(
  Object.entries(words).map(([name, draw]) => [
    name,
    both((lang) => [...draw(lang), `animalsGame/${lang}/${name}.png`]),
  ]),
);

export const games = [
  folder('animalsGame', {
    animal_pig: animal('pig-face'),
    animal_rabbit: animal('rabbit-face'),
    animal_dog: animal('dog-face'),
    animal_monkey: animal('monkey-face'),
    animal_cat: animal('cat-face'),
    gameRecordBg: [375, 812, fair, undefined, { scale: 1.5 }],
    waitResult: [
      303,
      77,
      stack(
        windows('#fff6dc'),
        ...[0, 1, 2, 3, 4].map((i) => at(0.025 + i * 0.1915, 0.26, 0.184, 0.48, word('?', '#d98a2f'))),
      ),
    ],
    backBtn1: [31, 32, goBack, 'back-btn.png'],
    backBtn2: [31, 32, goBackPressed, 'back-btn-click.png'],
    animals_game_bg: [375, 812, fair, 'game-bg.jpg', { scale: 2 }],
    animals_game_backBtn: [31, 32, goBack, 'backBtn.png'],
    animals_game_backBtnClick: [31, 32, goBackPressed, 'backBtnClick.png'],
    animals_game_helpBtn: [31, 32, knob(label('?')), 'helpBtn.png'],
    animals_game_helpBtnClick: [31, 32, knob(label('?'), true), 'helpBtnClick.png'],
    animals_game_historyBtn: [31, 32, knob(icon('history', brown, { weight: 1.9 })), 'historyBtn.png'],
    animals_game_selectAnimals_bg: [375, 265, pickPanel, 'selectAnimalsBg.png'],
    animals_game_clock: [20, 18, icon('alarm-clock', brown, { weight: 1.7 }), 'clock.png'],
    listHeadHacking: [330, 65, stack(strip(true, false), put(16, 14, 90, 15, label('我的参与记录')))],
    listHackingItem: [330, 45, strip(false, false)],
    recordItem: [315, 37, rect('#f8e2b4', { radius: 8 })],
    diamond: [20, 18, gem()],
    ...digits(
      'animals_digit_',
      (digit) =>
        [
          28,
          42,
          stack(
            rect(gradient(['#fff6dc', '#f0cf8a', '#fff6dc']), { radius: 4 }),
            inset([4, 7], word(digit, '#7c1c0c')),
          ),
        ] as Entry,
    ),
    ...digits(
      'animals_account_',
      (digit) => [11, 16, word(digit, ink.black, { size: 17 }), `account${digit}.png`] as Entry,
    ),
    animal_empty_frame: [303, 77, windows('#fff6dc')],
    pool_bg: [165, 30, rect(gradient(['#f7c96a', '#e39a3c'], 0), { radius: 15 })],
    dialy_guess_time: [285, 27, rect('#f8e2b4', { radius: 14 })],
    daily_part4_bg: [345, 152, strip(true, true)],
    animal_rank_first: [26, 22, medal(metal.sun, '1')],
    animal_rank_second: [23, 19, medal(metal.silver, '2')],
    animal_rank_third: [21, 18, medal(metal.copper, '3')],
    animal_rank_sperate: [
      315,
      1,
      rect(
        gradient(
          [
            ['#b98a4a', 0, 0],
            ['#b98a4a', 0.5, 0.5],
            ['#b98a4a', 1, 0],
          ],
          0,
        ),
      ),
    ],
    daily_bottom_bg: [345, 50, strip(false, true)],
    daily_middle_bg: [345, 45, strip(false, false)],
    daily_top_bg: [345, 63, strip(true, false)],
    animal_history_bg: [345, 101, paper(10)],
    animal_rules: [356, 466, stack(fairCard, inset([18, 52], paper(12))), 'rules.png'],
    animal_close: [31, 32, knob('x'), 'close.png'],
    animal_closeClick: [31, 32, knob('x', true), 'closeClick.png'],
    animal_rulesCover: [
      356,
      40,
      rect(
        gradient([
          ['#fbf0d8', 0, 0],
          ['#fbf0d8', 1, 1],
        ]),
      ),
      'rulesCover.png',
    ],
    chatItemAnimals: [
      206,
      60,
      stack(
        paper(8),
        ...['pig-face', 'rabbit-face', 'dog-face', 'monkey-face', 'cat-face'].map((name, i) =>
          put(12 + i * 38, 14, 32, 32, figure(name)),
        ),
      ),
    ],
    gameRecordBg_header: [375, 84, rect(gradient(['#7c3a10', '#5a2f12'])), undefined, { scale: 1 }],
    gameRecordBg_body: [375, 728, rect(gradient(['#5a2f12', '#2a1509'])), undefined, { scale: 1 }],
    fuxing_bottom_bg: [345, 42, strip(false, true)],
    animalDialogEmptyFrame: [248, 63, windows('#fff6dc')],
    animalDialogBg: [304, 366, fairCard],
    animalDialogItemBg: [271, 190, paper()],
    animalMsgItemBg: [
      343,
      110.5,
      stack(
        rect(gradient(['#fbe0a0', '#e9a94a'], 20), { radius: 12 }),
        silk('#fff', 0.3),
        at(0.8, 0.1, 0.17, 0.5, figure('trophy')),
      ),
      'animals_game_item_bg.png',
    ],
    ...digits(
      'clubAnimalsAccount',
      (digit) =>
        [digit === '1' ? 5.6 : 9, 13, word(digit, '#7c3a10', digit === '1' ? {} : { size: 14 })] as Entry,
    ),
    animalMsgItemSmallBg: [271, 115, paper(), 'animal-dialog-item-small-bg.png'],
    animalDialogSmallBg: [304, 303, fairCard],
    oneKeyAnimalBigBg: [343, 420, fairCard],
    oneKeyAnimalSmallBg: [343, 324, fairCard],
    animalListSmallBg: [323, 126, paper()],
    animalListBigBg: [323, 193, paper()],
    animalListItemBg: [146, 29, rect('#f8e2b4', { radius: 8 })],
  }),
  folder('world-question', {
    worldQuestionRecord0: [26, 28, medalShield(metal.sun)],
    worldQuestionRecord1: [26, 28, medalShield(metal.silver)],
    worldQuestionRecord2: [26, 28, medalShield(metal.copper)],
    worldQuestionRecordYes: [40, 40, badge('heart-handshake', ink.white, metal.rose, { weight: 1.8 })],
    worldQuestionRecordNo: [40, 40, badge('heart-crack', ink.white, '#b7b7b7', { weight: 1.8 })],
    worldQuestionShader: [
      319,
      25,
      art(319, 25, `<ellipse cx="159.5" cy="6" rx="150" ry="16" fill="${lamp('#000', 0.5)}"/>`),
      undefined,
      { scale: 1 },
    ],
    worldQuestionIcon: [52, 52, matchSign],
    worldQuestionLogo: [52, 52, matchSign, 'gameIcon.png'],
    world_question_bg: [375, 812, matchGround, 'gameBg.png', { scale: 1.5 }],
    matchPacketIcon: [52, 58, packet('福')],
  }),
];
