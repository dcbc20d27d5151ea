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
    const page = document.documentElement;
    let shown = false;
    let { clientWidth: width, clientHeight: tallest } = page;
    visualViewport?.addEventListener('resize', () => {
      // A keyboard leaves the width: with another one, a tablet was turned or the window has another size.
      if (page.clientWidth !== width) ({ clientWidth: width, clientHeight: tallest } = page);
      tallest = Math.max(tallest, visualViewport.height);
      const now = visualViewport.height < tallest * keyboardShare && matchMedia('(pointer: coarse)').matches;
      if (now !== shown) listener(now);
      shown = now;
    });
  },
};
