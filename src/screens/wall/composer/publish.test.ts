import { expect, test } from 'vitest';
import { freshWorlds, openClient } from '../../../../tests/world';

freshWorlds();

test('a post whose page was left before its price came is neither asked about nor sent', async () => {
  const client = await openClient({ answers: ['confirm'] });
  const { publish } = await import('./publish');
  await client.signIn('10030');
  const left: string[] = [];
  const send = (text: string) => publish(text, { photos: [] }, () => left.push(text));
  await send('The free one');
  const asked = () => client.seen.filter(([did]) => did === 'ask').length;

  await client.leftMeanwhile('GET /world_moment/diamond', () => send('Too late'), client.moveOn);
  expect([left, asked()]).toEqual([['The free one'], 0]);
  await send('Paid for');
  expect([left, asked()]).toEqual([['The free one', 'Paid for'], 1]);
});
