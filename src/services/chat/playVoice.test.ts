import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, test } from 'vitest';
import { freshWorlds, openClient } from '../../../tests/world';

freshWorlds();

test('stopping a voice message while it loads ends the download, and nothing is played', async () => {
  await (await openClient()).signIn('10001');
  const { playVoice } = await import('./playVoice');
  const slow = createServer((_, answer) => void answer.write('a beginning')).listen(0, '127.0.0.1');
  await once(slow, 'listening');
  const url = `http://127.0.0.1:${(slow.address() as AddressInfo).port}/voice.aac`;

  const voice = playVoice({ url, duration: 3 });
  const [, answer] = await once(slow, 'request');
  voice.stop();
  await once(answer, 'close');
  expect(await voice.ended).toBe(false);
  slow.close();
});
