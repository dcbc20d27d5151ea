import { at, type Drawing, mirror, stack } from '../draw';
import { gradient, ink, metal, type Paint } from '../paint';
import { figure, sticker } from '../recipes/figure';
import { badge, icon, tick } from '../recipes/icon';
import { appIcon, roundSign } from '../recipes/mark';
import { openPacket, packet } from '../recipes/packet';
import { darkCard, silk } from '../recipes/panel';
import { word } from '../recipes/word';
import { disc, rect, ring, shape } from '../shapes';
import { type Entry, folder } from './types';

const line = (name: string, file: string): Entry => [22, 22, icon(name, ink.gold), file];
const privilege = (name: string, file?: string): Entry => [
  52,
  52,
  stack(
    disc(metal.night, 'rgba(217,180,106,.5)', 0.8),
    at(0.27, 0.27, 0.46, 0.46, icon(name, metal.gold, { weight: 1.8 })),
  ),
  file,
];
const permission = (name: string, file: string): Entry => [
  30,
  30,
  icon(name, metal.gold, { weight: 1.8, pad: 1 }),
  file,
];

/** A button of the video call: white on grey, or dark on white while it is switched on. */
const call = (name: string, state: 'off' | 'on' | 'disabled' = 'off'): Entry => {
  const grounds = { off: 'rgba(255,255,255,.2)', on: '#ffffff', disabled: 'rgba(255,255,255,.1)' };
  const lines = { off: '#ffffff', on: ink.coal, disabled: 'rgba(255,255,255,.35)' };
  return [56, 56, badge(name, lines[state], grounds[state], { share: 0.42, weight: 1.9 })];
};
const handset = (name: string, ground: Paint): Entry => [
  56,
  56,
  badge(name, ink.white, ground, { share: 0.44, weight: 2, fill: true }),
];

const payment = (name: string, ground: Paint): Drawing =>
  stack(rect(ground, { radius: 7 }), at(0.2, 0.2, 0.6, 0.6, icon(name, ink.white, { weight: 1.9 })));

/** The icon that ends a call: a telephone receiver lying down. */
const hangUp: Drawing = shape(
  ink.white,
  (w, h) =>
    `M${w / 2} 0C${w * 0.8} 0 ${w} ${h * 0.28} ${w} ${h * 0.62}C${w} ${h * 0.92} ${w * 0.97} ${h} ${w * 0.91} ${h * 0.97}L${w * 0.76} ${h * 0.86}C${w * 0.71} ${h * 0.82} ${w * 0.7} ${h * 0.72} ${w * 0.7} ${h * 0.5}C${w * 0.58} ${h * 0.38} ${w * 0.42} ${h * 0.38} ${w * 0.3} ${h * 0.5}C${w * 0.3} ${h * 0.72} ${w * 0.29} ${h * 0.82} ${w * 0.24} ${h * 0.86}L${w * 0.09} ${h * 0.97}C${w * 0.03} ${h} 0 ${h * 0.92} 0 ${h * 0.62}C0 ${h * 0.28} ${w * 0.2} 0 ${w / 2} 0Z`,
);

/** The upper part of a phone, with a frame of 12 points around its screen. */
const phone: Drawing = stack(
  shape(gradient(['#55504a', '#2b2825'], 0), (w, h) => `M0 ${h}V34Q0 0 34 0H${w - 34}Q${w} 0 ${w} 34V${h}Z`),
  shape('#0d0d0d', (w, h) => `M4 ${h}V36Q4 4 36 4H${w - 36}Q${w - 4} 4 ${w - 4} 36V${h}Z`),
  shape('#2b2825', (w, h) => `M12 ${h}V36Q12 12 36 12H${w - 36}Q${w - 12} 12 ${w - 12} 36V${h}Z`),
);

const quote = word('“', 'rgba(217,180,106,.8)', { face: 'serif' });
const goldSign = (name: string, file?: string): Entry => [
  44,
  44,
  badge(name, ink.gold, 'rgba(217,180,106,.14)', { weight: 1.8 }),
  file,
];

export const member = [
  folder('imgs/png', {
    about_corvida: [80, 80, appIcon(18)],
    wx_friend: [24, 24, icon('messages-square', ink.gold)],
    wx_friend_group: [24, 24, icon('aperture', ink.gold)],
    systemAvatar: [36, 36, roundSign],
    wx_friend1: goldSign('messages-square'),
    wx_friend_group1: goldSign('aperture'),
    download: [18, 18, icon('download', ink.white, { weight: 1.6 })],
    rose: [16, 18, figure('rose')],
  }),
  folder('packet', {
    leftQuote: [16, 12, quote],
    rightQuote: [16, 12, mirror(quote)],
    newRedPacket: [44, 52, packet('福'), 'newPacket.png'],
    redPacketOpen: [52, 58, openPacket],
  }),
  folder('pay', {
    selected_icon: [20, 20, tick(metal.softGold), 'paySelected.png'],
    unselected_icon: [20, 20, ring(ink.mist, 1.2), 'payUnselected.png'],
    _alipayIcon: [30, 30, payment('wallet', gradient(['#5fa4ee', '#2f78cf'])), 'alipayIcon.png'],
    _wechatIcon: [30, 30, payment('messages-square', metal.green), 'wechatIcon.png'],
    _allpayIcon: [30, 30, payment('credit-card', gradient(['#f3b35c', '#d9772b'])), 'allpay.png'],
  }),
  folder('permissions', {
    goldLocationIcon: permission('map-pin', 'goldLocation.png'),
    goldMicIcon: permission('mic', 'goldMic.png'),
    goldPicIcon: permission('image', 'goldPic.png'),
    goldCamIcon: permission('camera', 'goldCam.png'),
    iphoneLocation: [240, 280, phone],
    cancelIcon: [18, 18, icon('x', ink.grey, { pad: 2 }), 'cancel.png'],
  }),
  folder('profile', {
    profile_man: line('user-round', 'profile-man-icon.png'),
    profile_gift: line('gift', 'profile-gift-icon.png'),
    profile_ring: line('bell', 'profile-ring-icon.png'),
    profile_invite: line('user-round-plus', 'profile-invite-icon.png'),
    profile_set: line('settings', 'profile-set-icon.png'),
    profile_support: line('headset', 'profile-support-icon.png'),
    profile_tip: [14, 14, icon('info', ink.gold, { weight: 1.2 }), 'icon-tip.png'],
    profile_add_img: [
      105,
      105,
      stack(
        rect('rgba(255,255,255,.06)', { radius: 6, stroke: 'rgba(217,180,106,.5)', weight: 1 }),
        at(0.37, 0.37, 0.26, 0.26, icon('plus', ink.gold, { weight: 2 })),
      ),
      'add-img.png',
    ],
    pass: [20, 20, tick(metal.green)],
    nopass: [20, 20, badge('x', ink.white, metal.rose, { share: 0.42 })],
    withdraw_mark: [60, 60, icon('circle-question-mark', metal.gold, { weight: 4.5 })],
    withdraw_item_bg: [345, 90, stack(darkCard(8), silk(metal.gold, 0.1))],
    withdraw_tri: [12, 7, shape('#2b2a29', (w, h) => `M0 ${h}L${w / 2} 0L${w} ${h}Z`), 'tri.png'],
    _videoReload: [30, 30, icon('rotate-cw', ink.white, { weight: 1.8, pad: 3 }), 'videoReload.png'],
    invite_query: [14, 14, icon('circle-question-mark', ink.gold, { weight: 1.2 }), 'query.png'],
    invite_wechat: goldSign('messages-square', 'wechat.png'),
    invite_cheers: goldSign('martini', 'cheers.png'),
    invite_diamondReword: goldSign('gem', 'diamondReword.png'),
    invite_invitedFriend: goldSign('users-round', 'invitedFriend.png'),
    languageSelect: [16, 12, icon('check', ink.gold, { weight: 2 }), 'language-selected.png'],
    notificationIcon: [13, 17, icon('bell', ink.white, { weight: 1.3 })],
    updateSuperClub: privilege('crown'),
    privteModeIcon: privilege('lock-keyhole'),
  }),
  folder('profile/rank-privilege', {
    privilegeTruthOrDare: privilege('dices', 'truth-or-dare.png'),
    privilegeWorldGame: privilege('heart-handshake', 'world-game.png'),
    privilegeVideoCall: privilege('video', 'video-call.png'),
    privilegeHideSelf: privilege('eye-off', 'hide-self.png'),
    privilegePartyAnonymou: privilege('hat-glasses', 'party-anonymou.png'),
    privilegeHideAddress: privilege('map-pin-off', 'hide-address.png'),
    privilegeVipBubble: privilege('message-circle-heart', 'vipBubble.png'),
  }),
  folder('video-call', {
    answer_call_icon: handset('phone', metal.green),
    cancel_call_icon: [56, 56, stack(disc(metal.rose), at(0.24, 0.4, 0.52, 0.2, hangUp))],
    chat_video_call_left_icon: [19, 12, icon('video', '#343434', { weight: 1.3 })],
    chat_video_call_right_icon: [19, 12, icon('video', ink.white, { weight: 1.3 })],
    close_camera_icon: call('video'),
    open_camera_icon: call('video-off', 'on'),
    mute_active_icon: call('mic'),
    mute_inactive_icon: call('mic-off', 'on'),
    send_gift_icon: [56, 56, badge('gift', ink.white, metal.softGold, { share: 0.42, weight: 1.9 })],
    turn_camera_active_icon: call('switch-camera', 'on'),
    turn_camera_inactive_icon: call('switch-camera'),
    turn_camera_disable_icon: call('switch-camera', 'disabled'),
    zoom_out_icon: [30, 30, badge('minimize-2', ink.white, 'rgba(0,0,0,.35)', { share: 0.46 })],
    video_call_special_gift_gif: [
      160,
      160,
      sticker(figure('wrapped-gift'), 'bounce', at(0.7, 0.04, 0.28, 0.28, figure('sparkles'))),
      'special-gift.gif',
    ],
    privacyTrue: [16, 16, tick(metal.softGold)],
    privacyFalse: [16, 16, ring('rgba(255,255,255,.7)', 1.2)],
  }),
];
