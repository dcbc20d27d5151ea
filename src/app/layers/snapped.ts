interface Size {
  width: number;
  height: number;
}

/**
 * Points that stay free for the button at the left and the top edge, and its distance from the bottom edge
 * when it was dropped below that.
 */
const kept = 80;
const aboveTheEdge = 20;

/** Offsets from the right and the bottom edge, `x` and `y`, at which the button can be seen and reached. */
export const snapped = ({ x, y }: { x: number; y: number }, { width, height }: Size) => ({
  x: Math.max(0, Math.min(x, width - kept)),
  y: y < 0 ? aboveTheEdge : Math.min(y, height - kept),
});
