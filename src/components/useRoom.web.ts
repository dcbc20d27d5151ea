import type { useRoom as phones } from './useRoom';

/** Browsers have no `hitSlop`: a rule for `data-room` in the page's stylesheet enlarges the touch area. */
export const useRoom = ((onLayout?: object) => ({
  dataSet: { room: '' },
  onLayout,
})) as unknown as typeof phones;
