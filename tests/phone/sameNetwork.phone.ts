import { expect, test } from 'vitest';
import { addressInNetwork } from '../../scripts/network.mjs';
import { en } from '../../src/i18n/en';
import { freshWorlds, service, signIn } from './world';

const host = await addressInNetwork();
freshWorlds(host);

test.skipIf(!host)(
  "phones in a developer's network can use the service, but not its control routes",
  async () => {
    const one = await signIn('10001', { system: 'ios', isBuiltForIt: true });
    const other = await signIn('10004', { system: 'android', isBuiltForIt: true });
    one.open('ChatMain', { userId: '10004' });
    other.open('ChatMain', { userId: '10001' });
    one.phone.takePicture(1200, 900);
    await one.press(en.chatMore);
    await one.press(en.photo);
    const isSent = (address: string) => address.startsWith(`${service.url}/files/`);
    const picture = await other.until('The picture', () => other.pictures().find(isSent));
    const answer = await other.phone.network.fetch(picture);
    expect([answer.status, answer.headers.get('content-type')]).toEqual([200, 'image/png']);

    await one.type(en.chatInput, 'From phone to phone');
    await one.press(en.send);
    await other.see('From phone to phone');

    expect((await other.phone.network.fetch(`${service.url}/control/members`)).status).toBe(403);
  },
);
