import { computed, createAtom, untracked } from 'mobx';
import { buildSettings } from '../../core/buildSettings';
import { monotonicNow } from '../../core/monotonicNow';
import { session } from '../../core/session';

/** The service's clock in milliseconds: that of the device may be wrong by hours, and be set at any time. */
export function serviceNow(): number {
  // `timeCorrect` isn't observed: every response corrects it, and nothing must be rendered again for that.
  const timeCorrect = untracked(() => session.appStore.timeCorrect);
  if (!timeCorrect) return Date.now();
  return Math.round(timeCorrect.serveTime + monotonicNow() - timeCorrect.localTime);
}

let beat: ReturnType<typeof setInterval>;
const minutes = createAtom(
  'minutes',
  () => {
    beat = setInterval(() => minutes.reportChanged(), 60_000);
  },
  () => clearInterval(beat),
);

/**
 * Computes something from the time, such as "5 minutes ago". Components that observe it are rendered again
 * when the result changes.
 */
export function observeTime<Result>(tell: (now: number) => Result): Result {
  const told = computed(() => {
    minutes.reportObserved();
    return tell(serviceNow());
  });
  return told.get();
}

/** How many milliseconds the service's time zone is ahead of UTC. The service sends times without a zone. */
const ahead = buildSettings.serviceZone * 3600_000;

/** Reads a time of the service, "YYYY-MM-DD HH:mm:ss"; `undefined` without a time. */
export function fromServiceText(text: string | undefined): Date | undefined {
  const [date, time] = text?.split(' ') ?? [];
  if (!date || !time) return undefined;
  const [year, month, day] = date.split('-').map(Number);
  const [hour, minute, second] = time.split(':').map(Number);
  return new Date(Date.UTC(year, month - 1, day, hour, minute, second) - ahead);
}

/** "2024-05-13 18:05:00": what the service's clock shows at that moment. */
export const serviceText = (ms: number): string =>
  new Date(ms + ahead).toISOString().slice(0, 19).replace('T', ' ');

/** "2024-05-13": the day that the service has at that moment. */
export const serviceDay = (ms: number): string => serviceText(ms).slice(0, 10);

/** The service's present day. */
export const serviceToday = (): string => observeTime(serviceDay);

/** The next time that the service's clock shows that hour. */
export function nextServiceHour(ms: number, hour: number): number {
  const next = new Date(ms + ahead);
  next.setUTCHours(hour, 0, 0, 0);
  const at = next.getTime() - ahead;
  return at > ms ? at : at + 24 * 3600_000;
}
