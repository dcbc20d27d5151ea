import { twoDigits } from './clock';

const wholeSeconds = (ms: number | undefined) => Math.round((ms || 0) / 1000);

/** Minutes and seconds: "05:09", and "65:00" for more than an hour. */
export const minutesText = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;

/** A duration with hours only when there are any: "1:05:09", "05:09". */
export function clockText(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const minutes = minutesText(seconds % 3600);
  return hours ? `${hours}:${minutes}` : minutes;
}

/** "05:09" for a film, whose length is given in milliseconds. */
export const videoDurationPipe = (ms: number | undefined): string => minutesText(wholeSeconds(ms));

/** How long a call has lasted, with hours only when there are any; empty for a call that never began. */
export const chatVideoCallTimeShowPipe = (ms: number | undefined): string =>
  ms ? clockText(wholeSeconds(ms)) : '';
