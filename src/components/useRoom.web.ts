import type { useRoom as phones } from './useRoom';

/** Browsers know no `hitSlop`: the page's own style gives the same room to whatever is marked so. */
export const useRoom = ((onLayout?: object) => ({
  dataSet: { room: '' },
  onLayout,
})) as unknown as typeof phones;
