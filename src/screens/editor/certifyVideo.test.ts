import { copyFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, test } from 'vitest';
import type { Client } from '../../../tests/client';
import { freshWorlds, openClient } from '../../../tests/world';

freshWorlds();
let client: Client;
beforeEach(async () => {
  client = await openClient();
  await client.signIn('10003');
});

test('a verification video is under review once both the video and its poster are uploaded', async () => {
  const { submitFilm } = await import('./certifyVideo');
  const { userApi } = await import('../../api/userApi');
  const waits = async () => Boolean((await userApi.getOwnInfo()).flag_video);
  const [film, poster] = ['film.mp4', 'poster.png'].map((name) => join(client.folder, name));
  writeFileSync(film, 'film');

  await expect(submitFilm([film, poster, 6000])).rejects.toThrow(); // the poster file is missing
  expect(await waits()).toBe(false);
  copyFileSync('assets/favicon.png', poster);
  await submitFilm([film, poster, 6000]);
  expect(await waits()).toBe(true);
});
