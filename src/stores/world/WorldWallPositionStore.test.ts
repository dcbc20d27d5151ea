import { expect, test } from 'vitest';
import { WorldWallPositionStore } from './WorldWallPositionStore';

test('a place that the member has hidden stays hidden, however late the phone finds its own', () => {
  const place = new WorldWallPositionStore();
  place.suggestCity('Shenzhen');
  place.hide();
  place.suggestCity('Shenzhen');
  expect(place.city).toBeUndefined();
  place.forget(); // the next post
  place.suggestCity('Shenzhen');
  expect(place.city).toBe('Shenzhen');
});
