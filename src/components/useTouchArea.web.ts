import type { useTouchArea as phones } from './useTouchArea';

/** Browsers have no `hitSlop`: a rule for `data-room` in the page's stylesheet enlarges the touch area. */
export const useTouchArea = ((onLayout?: object) => ({
  dataSet: { room: '' },
  onLayout,
})) as unknown as typeof phones;
