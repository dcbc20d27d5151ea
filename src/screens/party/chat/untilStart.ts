import { inChinese, translate } from '../../../i18n/translate';

const some = (value: number, one: string, more: string) => `${value}${value > 1 ? more : one}`;

/**
 * Returns the time until a party starts: "3 days 5 hours 30 mins", "2小时05分"; in the last minute "About to
 * start".
 */
export function untilStart(seconds: number): string {
  if (seconds < 60) return translate('partyAboutToStart');
  const [days, hours, minutes] = [
    Math.floor(seconds / 86_400),
    Math.floor((seconds % 86_400) / 3600),
    Math.floor((seconds % 3600) / 60),
  ];
  const chinese = inChinese();
  const text = [
    days ? some(days, chinese ? '天' : ' day ', translate('day2')) : '',
    some(hours, chinese ? '小时' : ' hour ', translate('hour')),
    minutes > 9 ? '' : '0',
    some(minutes, chinese ? '分钟' : ' minute', translate('clubTaskMinute')),
  ].join('');
  return text.replace(/ +/g, ' ').trim();
}
