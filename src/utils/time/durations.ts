import { twoDigits } from './clock';

const wholeSeconds = (ms: number | undefined) => Math.round((ms || 0) / 1000);

/** "1:05:09", "05:09". */
export function clockText(seconds: number): string {
  const [hours, rest] = [Math.floor(seconds / 3600), seconds % 3600];
  const minutes = `${twoDigits(Math.floor(rest / 60))}:${twoDigits(rest % 60)}`;
  return hours ? `${hours}:${minutes}` : minutes;
}

/** The length of a film in milliseconds, as minutes and seconds: "65:00" for more than an hour. */
export function videoDurationPipe(ms: number | undefined): string {
  const seconds = wholeSeconds(ms);
  return `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
}

/** How long a call has lasted, with hours only when there are any; nothing for a call that never began. */
export const chatVideoCallTimeShowPipe = (ms: number | undefined): string =>
  ms ? clockText(wholeSeconds(ms)) : '';
