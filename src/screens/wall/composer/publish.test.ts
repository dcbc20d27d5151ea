import { expect, test } from 'vitest';
import { freshWorlds, openClient, service } from '../../../../tests/world';

freshWorlds();

test('a post is not sent if its price is loaded too late, or not at all', async () => {
  const client = await openClient({ answers: ['confirm'] });
  const { publish } = await import('./publish');
  await client.signIn('10030');
  client.config.settingsStay = 0;
  const left: string[] = [];
  const send = (text: string) => publish(text, { photos: [] }, () => left.push(text));
  await send('The free one');
  const asked = () => client.seen.filter(([did]) => did === 'ask').length;

  await client.leftMeanwhile('GET /world_moment/diamond', () => send('Too late'), client.moveOn);
  service.control.faults({ path: '/config', status: 200, body: {} });
  await send('At what price?');
  expect([left, asked()]).toEqual([['The free one'], 0]);
  await send('Paid for');
  expect([left, asked()]).toEqual([['The free one', 'Paid for'], 1]);
});
