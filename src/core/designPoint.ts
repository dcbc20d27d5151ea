import { windowSize } from '../platform/window';

/** Wider windows show more instead of larger things: on an unfolded phone, a turned one, a tablet. */
const widest = 480;

/** The size of one design point in this window. Pages are designed 375 points wide. */
export const designPoint = Math.min(windowSize().width, widest) / 375;
