/** Where less than this share of the page is visible, a phone's keyboard is up: a toolbar takes far less. */
const keyboardShare = 0.75;

/** Lets Enter follow links. Browsers do so only for links with an `href`. */
function followLink(event: KeyboardEvent): void {
  const target = event.target as HTMLElement;
  const isOurs = target.getAttribute?.('role') === 'link' && !target.hasAttribute('href');
  if (event.key !== 'Enter' || event.repeat || !isOurs) return;
  event.preventDefault();
  event.stopPropagation(); // otherwise, React Native Web would begin a press that never ends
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
      const isLow = visualViewport.height < tallest * keyboardShare;
      // Without a field in use, the window itself has become lower, as on a split screen.
      const isTyping = document.activeElement?.matches('input, textarea') ?? false;
      const now = isLow && isTyping && matchMedia('(pointer: coarse)').matches;
      if (now !== shown) listener(now);
      shown = now;
    });
  },
};
