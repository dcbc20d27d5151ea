import type { Dialog } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

const portrait = (letter: string, colour: string) =>
  `data:image/svg+xml,${encodeURI(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 66 66"><rect width="66" height="66" fill="${colour}"/>` +
      `<circle cx="33" cy="26" r="12" fill="#e8d9c0"/><path d="M8 66c2-20 14-26 25-26s23 6 25 26z" fill="#e8d9c0"/>` +
      `<text x="33" y="31" font-size="13" text-anchor="middle">${letter}</text></svg>`,
  ).replaceAll('#', '%23')}`;

const member = (id: string, nickname: string, vip: number, colour: string) => ({
  id,
  nickname,
  vip,
  avatar: portrait(nickname[0], colour),
  avatar_frame: 0,
  age: 28,
  city: 'Shanghai',
  zodiac: '白羊座',
});

export const people = [
  member('1', 'Anna', 5, '#6b4d57'),
  member('2', '林小雨', 12, '#3f5a6b'),
  member('3', 'Maximilian von Hohenstein', 128, '#5b6b3f'),
];

/** A sample dialog with values for every layout. */
export const dialog = (): Omit<Dialog, 'type' | 'look'> => ({
  title: translate('insufficientDiamondsShort'),
  content: translate('insufficientDiamonds'),
  btnString: translate('topUp'),
  cancelString: translate('cancel'),
  closeBtn: true,
  diamonds: 188,
  tip: translate('outTimeContent'),
  minBalanceTitle: translate('hongbaoAmount'),
  minBalance: 500,
  userBalanceTitle: translate('yourBalance'),
  userBalance: 20,
  placeholder: translate('defaultApplyContent'),
  partyTime: '8/14 20:00',
  partyArea: 'The Rooftop, 12 Harbour Street, Shanghai',
});
