const two = (number: number) => String(number).padStart(2, '0');
const wholeSeconds = (ms: number | undefined) => Math.round((ms || 0) / 1000);

/** The length of a film in milliseconds, as minutes and seconds: "65:00" for more than an hour. */
export function videoDurationPipe(ms: number | undefined): string {
  const seconds = wholeSeconds(ms);
  return `${two(Math.floor(seconds / 60))}:${two(seconds % 60)}`;
}

/** How long a call has lasted, with hours only when there are any; nothing for a call that never began. */
export function chatVideoCallTimeShowPipe(ms: number | undefined): string {
  if (!ms) return '';
  const seconds = wholeSeconds(ms);
  const hours = Math.floor(seconds / 3600);
  const rest = `${two(Math.floor((seconds % 3600) / 60))}:${two(seconds % 60)}`;
  return hours ? `${hours}:${rest}` : rest;
}
