import { expect, test } from 'vitest';
import { freshWorlds, openClient, service } from '../../../tests/world';

freshWorlds({ reviewAfter: 3600 });

const leo = '10001';
const save = 'PUT /users/info';
const underReview = () =>
  service.control.reviews().find(({ kind, user }) => kind === 'profile' && user === leo);

test('a change whose response got lost counts as saved, but not one that never arrived while another is under review', async () => {
  const client = await openClient();
  await client.signIn(leo);
  const { saveProfile } = await import('./saveProfile');
  client.lostAnswer(save);
  await saveProfile({ signature: 'First' });
  client.lostRequest(save);
  await expect(saveProfile({ signature: 'Second' })).rejects.toMatchObject({ status: 403 });
  expect(underReview()?.wanted).toEqual({ signature: 'First' });
});
