import { expect, test } from 'vitest';
import type { InviteRewardTask } from '../../api/invitePrizeApi';
import { afterRedeeming, offerOf } from './rewards';

const task = (type: number, num: number, status = 1): InviteRewardTask => ({
  id: 1,
  diamonds: 50,
  description: 'A friend has come',
  type,
  num,
  status,
});

test.each([
  [1, 0, 0, 'redeem'],
  [1, 1, 3, 'redeem'],
  [1, 2, 0, 'wait'],
  [1, 2, 2, 'redeem'],
  [1, 7, 0, 'wait'],
  [1, 7, 1, undefined],
  [-1, 0, 5, 'wait'],
  [0, 0, 5, undefined],
])(
  'a task of status %d and type %d with %d rewards to take has the button "%s"',
  (status, type, num, offer) => {
    expect(offerOf(task(type, num, status))).toBe(offer);
  },
);

test('after a reward is taken, its task offers the next one, has to be done again, or disappears', () => {
  const next = { ...task(0, 9), id: 2, diamonds: 80 };
  expect(afterRedeeming(task(1, 3), next)).toMatchObject({ id: 2, diamonds: 80, type: 1, num: 2 });
  expect(afterRedeeming(task(2, 1), [])).toMatchObject({ status: -1 });
  expect(afterRedeeming(task(0, 1), [])).toBeUndefined();
  expect(afterRedeeming(task(1, 1), undefined)).toBeUndefined();
});
