import { art, at, type Drawing, dim, mirror, put, shadow, stack, turn } from '../draw';
import { gradient, ink, metal, type Paint } from '../paint';
import { banana, bunny } from '../recipes/character';
import { figure } from '../recipes/figure';
import { actionTile, alertMark, badge, icon, playMark } from '../recipes/icon';
import { packet } from '../recipes/packet';
import { burst, glow, rounded, silk } from '../recipes/panel';
import { spinner } from '../recipes/spinner';
import { disc, dust, rect, shape, sparkles } from '../shapes';
import { type Entry, folder } from './types';

/** The tail of a chat bubble, at its upper corner. */
const tail = (paint: Paint): Drawing =>
  shape(
    paint,
    (w, h) =>
      `M${w} 0H${w * 0.16}Q0 0 ${w * 0.09} ${h * 0.11}C${w * 0.4} ${h * 0.32} ${w * 0.67} ${h * 0.6} ${w * 0.67} ${h}H${w}Z`,
  );

/** The tail of a bubble with a golden rim. The tail lies over the bubble, and ends where the rim begins. */
const rimTail: Drawing = shape(
  '#ffd74c',
  (w, h) =>
    `M0 0C${w * 0.45} ${h * 0.02} ${w * 0.8} ${h * 0.12} ${w} ${h * 0.4}Q${w * 0.5} ${h * 0.62} ${w * 0.3} ${h}C${w * 0.3} ${h * 0.6} ${w * 0.16} ${h * 0.26} 0 0Z`,
);

/** A button beside the text field of a chat. */
const button = (name: string): Entry => [30, 30, icon(name, ink.slate, { weight: 1.7, pad: 2.5 })];
const tile = (name: string): Entry => [52, 52, actionTile(name)];

/** One arc of the sound waves on a voice message. */
const wave = (width: number, height: number, side: 'left' | 'right', paint: Paint): Entry => {
  const arc = shape('none', (w, h) => `M1 1Q${w * 1.5} ${h / 2} 1 ${h - 1}`, paint, 1.6);
  return [width, height, side === 'left' ? arc : mirror(arc)];
};
const waves = (side: 'left' | 'right'): Record<string, Entry> => {
  const plain = [
    [3, 7],
    [5, 14],
    [5, 19],
  ] as const;
  const vip = [
    [3, 8],
    [4, 14],
    [5, 20],
  ] as const;
  const named = (entry: Entry, file: string): Entry =>
    typeof entry === 'string' ? entry : [entry[0], entry[1], entry[2], `${file}.png`];
  return {
    ...Object.fromEntries(
      plain.map(([w, h], i) => [
        `chat_${side}_audio${i + 1}`,
        named(wave(w, h, side, side === 'left' ? '#343434' : ink.white), `${side}-audio${i + 1}`),
      ]),
    ),
    ...Object.fromEntries(
      vip.map(([w, h], i) => [
        `chat_${side}_audio${i + 1}vip`,
        named(wave(w, h, side, '#d49a1f'), `${side}-audio${i + 1}vip`),
      ]),
    ),
  };
};

/** The colours of the three gift boxes. */
const boxes = {
  red: {
    side: gradient(['#f2564a', '#b5161c'], 70),
    lid: gradient(['#ff7b68', '#d42a24'], 80),
    ribbon: metal.sun,
  },
  gold: {
    side: gradient(['#f3d387', '#b98a35'], 70),
    lid: gradient(['#fdeebf', '#d9ae55'], 80),
    ribbon: gradient(['#ff7b68', '#b5161c'], 80),
  },
  night: {
    side: gradient(['#48413a', '#171513'], 70),
    lid: gradient(['#5d5448', '#2a2621'], 80),
    ribbon: metal.sun,
  },
} as const;
type Box = keyof typeof boxes;
const chest = (box: Box): Drawing =>
  art(
    190,
    166,
    `<ellipse cx="95" cy="158" rx="78" ry="7" fill="#000" opacity=".28"/><path fill="${boxes[box].side}" d="M22 34H168V146Q168 156 158 156H32Q22 156 22 146Z"/><path fill="#000" opacity=".2" d="M22 34H168V48H22Z"/><path fill="${boxes[box].ribbon}" d="M80 34H110V156H80Z"/><path fill="#fff" opacity=".14" d="M30 50h8v96h-8Z"/>`,
  );
const lid = (box: Box): Drawing =>
  art(
    190,
    144,
    `<g fill="${boxes[box].ribbon}"><path d="M95 92C70 88 44 70 46 48 48 30 70 28 82 46 91 60 95 76 95 92ZM95 92C120 88 146 70 144 48 142 30 120 28 108 46 99 60 95 76 95 92Z"/></g>
     <path fill="#000" opacity=".22" d="M88 80C74 76 58 66 59 53 61 43 72 44 78 54 84 64 87 72 88 80ZM102 80C116 76 132 66 131 53 129 43 118 44 112 54 106 64 103 72 102 80Z"/>
     <rect x="12" y="90" width="166" height="40" rx="8" fill="${boxes[box].lid}"/><path fill="${boxes[box].ribbon}" d="M78 90H112V130H78Z"/><rect x="80" y="78" width="30" height="20" rx="8" fill="${boxes[box].ribbon}"/><rect x="18" y="95" width="154" height="5" rx="2.5" fill="#fff" opacity=".3"/>`,
  );
/** An unopened gift in a chat. */
const closedBox = (box: Box): Drawing =>
  stack(at(0.07, 0.3, 0.86, 0.7, chest(box)), at(0.03, -0.04, 0.94, 0.66, lid(box)));

const particle = (seed: number, hue: Paint): Drawing =>
  stack(
    sparkles(hue, [
      [0.5, 0.45, 0.34],
      [0.22, 0.72, 0.16],
      [0.78, 0.2, 0.14],
    ]),
    dust(hue, 9, { seed, from: 1.2, to: 3.4 }),
  );

/** The light behind a gift that has just been opened. */
const openingLight = stack(burst('#ffe18c', 0.85, 14, [0.5, 0.5], 0.5), glow('#ffe9a8', 0.95));

/** A dark band with rock, scissors and paper. */
const roshamboBand = rounded(
  10,
  stack(
    rect(gradient(['#4a4130', '#211e19'], 0)),
    silk(metal.gold, 0.14),
    ...['raised-fist', 'victory-hand', 'raised-hand'].map((name, i) =>
      put(214 + i * 26, 34, 30, 30, dim(0.35, turn(-16 + i * 16, figure(name)))),
    ),
  ),
);

export const chat = [
  folder('chat', {
    packet_detail_header: [
      375,
      130,
      stack(
        shape(
          gradient(['#e0463a', '#b5161c']),
          (w, h) => `M0 0H${w}V${h * 0.62}Q${w / 2} ${h * 1.3} 0 ${h * 0.62}Z`,
        ),
        shape('none', (w, h) => `M0 ${h * 0.62}Q${w / 2} ${h * 1.3} ${w} ${h * 0.62}`, metal.gold, 2),
      ),
      'packet-detail-bg.png',
    ],
    packet_modal_bg: [
      300,
      400,
      stack(
        rect(gradient(['#d8352c', '#a8161b']), { radius: 14 }),
        shape(
          gradient(['#f0554a', '#d42a24']),
          (w, h) =>
            `M14 0H${w - 14}Q${w} 0 ${w} 14V${h * 0.62}Q${w / 2} ${h * 0.82} 0 ${h * 0.62}V14Q0 0 14 0Z`,
        ),
        shape('none', (w, h) => `M0 ${h * 0.62}Q${w / 2} ${h * 0.82} ${w} ${h * 0.62}`, metal.gold, 1.6),
        dim(0.4, dust('#ffe9a8', 22, { seed: 9 })),
      ),
      'packet-bg.png',
    ],
    chat_other_tail: [9, 12, tail('#f3f3f3'), 'chat-tail-other.png'],
    chat_self_tail: [9, 12, mirror(tail('#454545')), 'chat-tail-self.png'],
    chat_self_tailVip: [7, 11, mirror(rimTail), 'chat-tail-selfVip.png'],
    chat_other_tailVip: [7, 11, rimTail, 'chat-tail-otherVip.png'],
    chat_video_icon: [44, 44, playMark, 'video-icon.png'],
    loading_black_chat: [18, 18, spinner(ink.coal), 'chat-loading-black.png'],
    loading_white_chat: [18, 18, spinner(ink.white), 'chat-loading-white.png'],
    warning_chat: [24, 24, alertMark(metal.rose), 'warning.png'],
    icon_chat_audio_black: button('audio-lines'),
    icon_chat_keyboard_black: button('keyboard'),
    icon_chat_emoji_black: button('smile'),
    icon_chat_more_black: button('circle-plus'),
    icon_chat_send_gold: [
      30,
      30,
      stack(
        at(0.06, 0.06, 0.88, 0.88, disc(metal.softGold)),
        at(0.3, 0.28, 0.4, 0.44, icon('arrow-up', ink.white, { weight: 2.2 })),
      ),
    ],
    icon_footer_delete_emoji_grey: [19, 14, icon('delete', ink.grey, { weight: 1.4 })],
    icon_footer_pic_black: tile('image'),
    icon_footer_video_black: tile('video'),
    icon_footer_camera_black: tile('camera'),
    icon_footer_gift_black: tile('gift'),
    icon_footer_packet_black: [52, 52, stack(disc(metal.night), at(0.3, 0.25, 0.4, 0.5, packet('¥')))],
    icon_footer_roshambo_black: tile('hand'),
    icon_footer_world_game_black: tile('gamepad-2'),
    icon_footer_risk_game_black: tile('dices'),
    continue_audio_image: [
      36,
      49,
      icon('mic', ink.white, { weight: 2.6, fill: 'rgba(255,255,255,.25)' }),
      'continue-audio.png',
    ],
    cancel_audio_image: [44, 48, icon('undo-2', ink.white, { weight: 3.4 }), 'cancel-audio.png'],
    tab_chat_history_gold: [24, 24, icon('message-circle-more', metal.gold)],
    tab_contact_grey: [24, 24, icon('contact-round', ink.grey)],
    tab_chat_history_grey: [24, 24, icon('message-circle-more', ink.grey)],
    tab_contact_gold: [24, 24, icon('contact-round', metal.gold)],
    gift_gold: [24, 24, icon('gift', metal.gold)],
    roshambo_world_chat_bg: [352, 68, roshamboBand],
    icon_chat_set_black: [20, 20, icon('ellipsis', ink.coal, { weight: 2.2, pad: 1 })],
    world_channel_tail_black: [9, 12, tail('#2b2a29')],
    task_praise_icon: [24, 24, badge('thumbs-up', ink.white, metal.softGold)],
    task_reject_icon: [24, 24, badge('thumbs-down', ink.white, ink.grey)],
    icon_footer_video_call_black: tile('phone-call'),
    chatUnReadClimb: [24, 24, icon('chevrons-up', ink.gold, { pad: 5, weight: 1.8 })],
    bigEmoIcon: [21, 21, figure('winking-face-with-tongue')],
    smallEmoIcon: [23, 23, figure('slightly-smiling-face')],
    storeEmoIcon: [22, 19, icon('heart', '#f94c62', { fill: true })],
    wywEmoIcon: [25, 25, bunny('happy', 'smile'), 'wyw.png'],
    bananaEmoIcon: [23, 23, banana('happy', 'smile'), 'banana.png'],
    dismiss_icon_chat: [16, 16, icon('x', ink.grey, { pad: 2 }), 'dismiss-icon.png'],
    worldChatEntryIcon: [
      52,
      52,
      stack(disc(metal.softGold), at(0.22, 0.24, 0.56, 0.52, icon('earth', ink.white, { weight: 2 }))),
    ],
    worldAnimalsBg: [206, 34, rect(gradient(['#fff3d2', '#f6dfa5'], 0), { radius: 17, stroke: '#e7c77c' })],
    translateSuccessIcon: [10, 10, icon('languages', ink.mist, { weight: 0.9 })],
  }),
  folder('chat/chat-audio', { ...waves('right'), ...waves('left') }),
  folder('chat/emoji', {
    emojiFirecracker: [19, 20, figure('firecracker'), 'firecracker.png'],
    emojiRedPacket: [14, 20, packet('福'), 'red-packet.png'],
    emojiStar: [20, 20, figure('glowing-star'), 'star.png'],
    emojiHeart: [20, 20, figure('red-heart'), 'heart.png'],
    emojiGift: [20, 20, figure('wrapped-gift'), 'gift.png'],
  }),
  folder('chat/emoji_gif/white', {
    emoWhiteBSJ: [14, 4, shape('#fff', (w, h) => `M0 0H${w}L${w / 2} ${h}Z`), 'whiteSanJ.png'],
    emoWhiteBack: [
      100,
      104,
      shadow(
        shape(
          '#fff',
          (w, h) =>
            `M8 2H${w - 8}Q${w - 2} 2 ${w - 2} 8V${h - 14}Q${w - 2} ${h - 8} ${w - 8} ${h - 8}H${w / 2 + 7}L${w / 2} ${h - 3}L${w / 2 - 7} ${h - 8}H8Q2 ${h - 8} 2 ${h - 14}V8Q2 2 8 2Z`,
        ),
        1,
        0.5,
        '#000',
        0.25,
      ),
      'whiteBack.png',
    ],
  }),
  folder('chat/gift-pic', {
    gift_box1: [65, 65, closedBox('red'), 'box1.png'],
    gift_box2: [65, 65, closedBox('gold'), 'box2.png'],
    gift_box3: [65, 65, closedBox('night'), 'box3.png'],
    gift_pic_box11: [190, 166, chest('red'), 'box11.png'],
    gift_pic_box12: [190, 144, lid('red'), 'box12.png'],
    gift_pic_box21: [190, 166, chest('gold'), 'box21.png'],
    gift_pic_box22: [190, 144, lid('gold'), 'box22.png'],
    gift_pic_box31: [190, 166, chest('night'), 'box31.png'],
    gift_pic_box32: [190, 144, lid('night'), 'box32.png'],
    gift_pic_particle1: [71, 62, particle(1, '#ffe9a8'), 'particle1.png'],
    gift_pic_particle2: [88, 111, particle(2, '#ffd74c'), 'particle2.png'],
    gift_pic_particle3: [97, 147, particle(3, '#fff6dc'), 'particle3.png'],
    gift_pic_particle4: [91, 104, particle(4, '#f7c0a0'), 'particle4.png'],
    gift_pic_particle5: [99, 113, particle(5, '#ffe168'), 'particle5.png'],
    gift_pic_particle6: [105, 130, particle(6, '#f3d387'), 'particle6.png'],
    gift_pic_bg3: [276, 276, openingLight, 'bg-new3.png', { scale: 2 }],
  }),
];
