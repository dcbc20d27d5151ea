/**
 * Neither seen nor reached by keys, but as large as before. The library would take their sizes away: every list in
 * them would then measure itself, ask for more and be drawn anew, just when the page in front should appear.
 */
export const pagesBehind = {
  screenOptions: { detachPreviousScreen: false },
  style: { visibility: 'hidden' } as object,
  patience: 200,
};
