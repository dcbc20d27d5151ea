import { expect, test, vi } from 'vitest';
import { en } from '../../src/i18n/en';
import { enter, freshWorlds, isHome, openPhone } from './world';

freshWorlds();

test('the app reads the advertising id at the sign-in, and at later starts once the first page is open', async () => {
  const me = openPhone({ system: 'android' });
  const reads: string[] = [];
  me.phone.advertisingId = () => {
    reads.push(isHome(me) ? 'at home' : 'at the door');
    return 'an-advertising-id';
  };
  me.phone.start();
  await me.see(en.pwdLogin);
  expect(reads).toEqual([]);

  const sent = vi.spyOn(me.phone.network, 'fetch');
  await enter('10001', { system: 'android' }, me);
  await me.until('The start page', () => isHome(me));
  const [, login] = sent.mock.calls.find(([url]) => url.includes('/users/login'))!;
  expect(JSON.parse(String(login?.body))).toMatchObject({ idfa: 'an-advertising-id' });

  me.phone.start();
  await expect.poll(() => reads).toEqual(['at the door', 'at home']);
});
