import { scrollBarWidth, windowSize } from '.';

/** In windows wider than this, such as on a tablet or a turned phone, pages show more, not larger things. */
const widest = 480;

/**
 * The size of one design point in this window. Pages are designed 375 points wide, without the scroll bar that a
 * computer adds: what fits a line on a phone also fits beside the bar.
 */
export const designPoint = Math.min(windowSize().width - scrollBarWidth(), widest) / 375;
