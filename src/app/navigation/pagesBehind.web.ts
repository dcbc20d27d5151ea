/**
 * Hides the pages behind the front one from sight and from the keyboard's focus, but keeps their size. The
 * navigation library would collapse them: every list in them would then measure itself, load more rows and
 * render again, just when the page in front should appear.
 */
export const pagesBehind = {
  screenOptions: { detachPreviousScreen: false },
  style: { visibility: 'hidden' } as object,
  visibleFor: 200,
};
