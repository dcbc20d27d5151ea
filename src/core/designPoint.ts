import { windowSize } from '../platform/window';

/** Beyond it, more is shown instead of larger things: on an unfolded phone, a turned one, a tablet. */
const widest = 480;

/** Pages are designed 375 points wide: so large is one of them in this window. */
export const designPoint = Math.min(windowSize().width, widest) / 375;
