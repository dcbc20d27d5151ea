import { expect, test } from 'vitest';
import { quietQueue } from './serialQueue';

test('each piece of work waits for the one before, whatever becomes of it', async () => {
  const inTurn = quietQueue();
  const seen: string[] = [];
  const work = (name: string, wait: number) => async () => {
    seen.push(`+${name}`);
    await new Promise((done) => setTimeout(done, wait));
    seen.push(`-${name}`);
    if (name === 'b') throw new Error('broken');
    return name;
  };
  const results = [work('a', 20), work('b', 0), work('c', 0)].map(inTurn);
  expect(await Promise.all(results)).toEqual(['a', undefined, 'c']);
  expect(seen).toEqual(['+a', '-a', '+b', '-b', '+c', '-c']);
});
