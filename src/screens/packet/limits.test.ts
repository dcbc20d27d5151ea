import { expect, test } from 'vitest';
import { PackType } from '../../models/chat';
import { limitsOf } from './limits';

const config = { world_packet_max_num: 200 };

test.each([
  [PackType.World, 1000, undefined, 100],
  [PackType.World, 5000, undefined, 200],
  [PackType.World, 0, undefined, 0],
  [PackType.Reward, 10, 30, 30],
  [PackType.PartyReward, 10, 6, 6],
  [PackType.Adventure, 100, 25, 10],
  [PackType.Adventure, 100, 4, 4],
] as const)('packet type %d, %d yuan, %s people: up to %d shares', (kind, money, people, mostShares) => {
  expect(limitsOf(kind, money, people, config).mostShares).toBe(mostShares);
});
