/** On a phone the page's visible part shrinks by far more than a toolbar when the keyboard comes up. */
const keyboardShare = 0.75;

export const keyboard = {
  watch(listener: (shown: boolean) => void): void {
    const { visualViewport } = window;
    let shown = false;
    visualViewport?.addEventListener('resize', () => {
      const now =
        visualViewport.height < window.screen.height * keyboardShare &&
        matchMedia('(pointer: coarse)').matches;
      if (now !== shown) listener(now);
      shown = now;
    });
  },
};
