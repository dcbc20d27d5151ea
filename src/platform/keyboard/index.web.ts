/** On a phone the page's visible part shrinks by far more than a toolbar when the keyboard comes up. */
const keyboardShare = 0.75;

/** Enter follows a link. A browser does so by itself only where an address stands behind it. */
function followLink(event: KeyboardEvent): void {
  const target = event.target as HTMLElement;
  const isOurs = target.getAttribute?.('role') === 'link' && !target.hasAttribute('href');
  if (event.key !== 'Enter' || event.repeat || !isOurs) return;
  event.preventDefault();
  event.stopPropagation(); // otherwise it would count as a finger that stays down
  target.click();
}
document.addEventListener('keydown', followLink, true);

export const keyboard = {
  watch(listener: (shown: boolean) => void): void {
    const { visualViewport } = window;
    let shown = false;
    let tallest = document.documentElement.clientHeight;
    visualViewport?.addEventListener('resize', () => {
      tallest = Math.max(tallest, visualViewport.height);
      const now = visualViewport.height < tallest * keyboardShare && matchMedia('(pointer: coarse)').matches;
      if (now !== shown) listener(now);
      shown = now;
    });
  },
};
