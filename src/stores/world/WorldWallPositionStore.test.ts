import { expect, test } from 'vitest';
import { WorldWallPositionStore } from './WorldWallPositionStore';

test('a place that the member has hidden stays hidden when the phone finds its city later', () => {
  const place = new WorldWallPositionStore();
  place.suggestCity('Shenzhen');
  place.hide();
  place.suggestCity('Shenzhen');
  expect(place.city).toBeUndefined();
  place.forget(); // the member begins the next post
  place.suggestCity('Shenzhen');
  expect(place.city).toBe('Shenzhen');
});
