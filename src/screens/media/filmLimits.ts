import type { Dialog } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { dialogOf } from '../../services/overlay/dialogOf';

/** The limits of a film's length, in milliseconds. Half a second off is accepted: recorders aren't exact. */
export interface FilmLimits {
  limitDuration?: number;
  minDuration?: number;
  /** Chooses the messages about a wrong length: those for a "task" explain why a longer video is worth it. */
  type?: 'base' | 'task';
}

const leeway = 500;
const largest = 50 * 1024 * 1024;

const longest = ({ limitDuration }: FilmLimits): number => (limitDuration || 300_000) + leeway;
const shortest = ({ minDuration }: FilmLimits): number => (minDuration || 10_000) - leeway;

/** Formats a length as "15 seconds" or "5 minutes". */
function lengthText(ms: number): string {
  const [size, unit]: [number, TextKey] = ms > 60_000 ? [60_000, 'minute'] : [1000, 'second'];
  return Math.round(ms / size) + translate(unit);
}

const dialog = (title: TextKey, content: TextKey, button: TextKey, length = 0): Dialog =>
  dialogOf(title, { text: format(translate(content), { showDurationLimit: lengthText(length) }) }, button);

/** Returns what is wrong with a video: nothing, something that the member can accept, or something final. */
export function objection(
  duration: number,
  bytes: number | undefined,
  limits: FilmLimits,
): { dialog: Dialog; acceptable: boolean } | undefined {
  const [most, least] = [longest(limits), shortest(limits)];
  // Of a film that is too long, only the beginning is sent.
  const sent = bytes && bytes * Math.min(1, most / duration);
  if (sent && sent > largest)
    return {
      dialog: dialog('uploadUnsuccessfully', 'videoNotExceeds50', 'onlyConfirm'),
      acceptable: false,
    };
  if (duration > most)
    return { dialog: dialog('videoIsTooLong', 'showLimitMaxDuration', 'gotIt', most), acceptable: true };
  if (duration >= least) return undefined;
  if (least <= 1000)
    return {
      dialog: dialog('uploadUnsuccessfully', 'showLimitMinDurationLess1s', 'onlyConfirm'),
      acceptable: false,
    };
  return {
    dialog:
      limits.type === 'task'
        ? dialog('showLimitMinDurationLess1s', 'showLimitMinDurationTask', 'sure', least)
        : dialog('uploadUnsuccessfully', 'showLimitMinDurationAtLeast', 'onlyConfirm', least),
    acceptable: false,
  };
}
