import { observable, runInAction } from 'mobx';

/**
 * Counts what has changed for the member at the service: by what she did on this phone, or as a notice has told
 * her. A page whose data was loaded before the last change may be outdated: it loads again when it comes to
 * the front, and in front when it can't know of the change.
 */
export const ownChanges = observable({
  count: 0,
  /** How many of these changes the page in front can't know: a notice told of them, or another page began them. */
  late: 0,
});

/** To be called after a change; `isLate` unless it began on the page that is still in front. */
export const noteOwnChange = (isLate: boolean): void =>
  runInAction(() => {
    ownChanges.count += 1;
    if (isLate) ownChanges.late += 1;
  });

const pause = 1000;
let isSoon = false;

/**
 * To be called when the service has told of a change. After an absence, it tells of hundreds at once: the page in
 * front loads once for all of a second.
 */
export function noteNews(): void {
  noteOwnChange(false);
  if (isSoon) return;
  isSoon = true;
  setTimeout(() => {
    isSoon = false;
    runInAction(() => {
      ownChanges.late += 1;
    });
  }, pause);
}
