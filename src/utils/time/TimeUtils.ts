import type { Language } from '../../core/session';
import { session } from '../../core/session';
import { inChinese, translate } from '../../i18n/translate';
import { PartyStatus } from '../../models/party/enums';
import { monthName } from './calendar';
import { twelveHour, twoDigits } from './clock';
import { fromServiceText, observeTime, serviceNow } from './serviceTime';

const minute = 60_000;
const day = 24 * 60 * minute;

/** The text in place of the time for a party that begins as soon as it is approved. */
function textWithoutTime(status: PartyStatus | undefined): string {
  if (status === PartyStatus.Canceled || status === PartyStatus.Rejected) return '';
  return translate(status === PartyStatus.UnderCheck ? 'now' : 'InProgress');
}

export class TimeUtils {
  /**
   * How long ago a member was online, or `undefined` after a day. The units are Chinese in both languages:
   * `onlineText` translates them.
   */
  static getTimeDiffDesp(date: Date | number | string | undefined): string | undefined {
    return observeTime((now) => {
      const minutes = Math.floor(Math.abs(now - new Date(date ?? Number.NaN).getTime()) / minute);
      if (minutes < 60) return `${Math.max(minutes, 1)}分钟`;
      return minutes < 24 * 60 ? `${Math.floor(minutes / 60)}小时` : undefined;
    });
  }

  /** Reads a time that the service gives as "YYYY-MM-DD HH:mm:ss". */
  static getDateFromServeString = fromServiceText;

  /** The time on a party's card: "3月5日 下午01:05", "Mar 5 at 01:05PM", or that the party runs or is over. */
  static getTime(seconds: number, status?: PartyStatus): string {
    if (status === PartyStatus.Ended) return translate('overApply');
    if (status === PartyStatus.Started) return translate('InProgress');
    if (seconds === 0) return textWithoutTime(status);
    const date = new Date(seconds * 1000);
    const time = TimeUtils.formatHHMM(date.getHours(), date.getMinutes());
    return inChinese()
      ? `${date.getMonth() + 1}${translate('partyMonth')}${date.getDate()}${translate('partyDay')}${time}`
      : `${monthName(date)} ${date.getDate()}${translate('partyDay1')}${time}`;
  }

  /** The date of a task: "2019/03/05". */
  static getMissionTime(seconds: number): string {
    const date = new Date(seconds * 1000);
    return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('/');
  }

  /** Month and day: "03月05日", "03/05". */
  static formatMMDD(time: Date | number): string {
    const date = new Date(time);
    const [month, day] = [twoDigits(date.getMonth() + 1), twoDigits(date.getDate())];
    return inChinese() ? `${month}月${day}日` : `${month}/${day}`;
  }

  /** The time of day: "下午01:05", "01:05PM". */
  static formatHHMM(hour: number, min: number, lang: Language | undefined = session.appStore.lang): string {
    const { hour: shown, period } = twelveHour(hour, lang === 'zh');
    const time = `${twoDigits(shown)}:${twoDigits(min)}`;
    return lang === 'zh' ? translate(period) + time : time + translate(period);
  }

  static now = serviceNow;

  /**
   * Returns the time that the service gives for an event. An impossible time counts as now: a message from
   * the far future would keep its conversation on top for ever.
   */
  static happened(told: unknown): number {
    const now = TimeUtils.now();
    const time = Number(told);
    return time > 0 && time < now + day ? time : now;
  }

  /** The time of a party or reservation: "3月05日 下午 01:05", "3/05 01:05 PM". */
  static formatPartyTime(ms: Date | number): string {
    const date = new Date(ms);
    const { hour, period } = twelveHour(date.getHours());
    const time = `${twoDigits(hour)}:${twoDigits(date.getMinutes())}`;
    const [month, day] = [date.getMonth() + 1, twoDigits(date.getDate())];
    return inChinese()
      ? `${month}月${day}日 ${translate(period)} ${time}`
      : `${month}/${day} ${time} ${translate(period)}`;
  }

  /** Whether two messages share a time label: less than 5 minutes apart, and in the same hour of the day. */
  static checkTimespanWithinAppointMin(a: Date | number, b: Date | number): boolean {
    const [from, to] = [new Date(a), new Date(b)];
    const apart = Math.floor(from.getTime() / minute) - Math.floor(to.getTime() / minute);
    return Math.abs(apart) < 5 && from.getHours() === to.getHours();
  }

  /** "30 minutes", "an hour", "30分钟": how long a red packet stays open. */
  static formatRedPacketExpireTime(minutes: number): string {
    const english = !inChinese();
    const whole = Math.max(Math.floor(minutes) || 1, 1);
    if (whole < 60) return english && whole === 1 ? 'a minute' : whole + translate('minute');
    const hours = Math.floor(whole / 60);
    if (english) return hours === 1 ? 'an hour' : `${hours} ${translate('hours')}`;
    return hours + translate('hours');
  }
}
