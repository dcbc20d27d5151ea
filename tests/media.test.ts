import { existsSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FileType } from '../src/core/enums';
import type { Film } from '../src/platform/film/types';
import type { Client } from './client';
import { freshWorlds, openClient, service } from './world';

freshWorlds();
let client: Client;
beforeEach(async () => {
  client = await openClient({ pages: { VideoPreview: ({ res }) => res } });
});

afterEach(() => void vi.restoreAllMocks());

test('pictures and films that are too large for a chat are left out, and the member reads why', async () => {
  const { picks } = await import('../src/platform/mediaPicker/index.node');
  const { PhotoPluginBridge } = await import('../src/services/media/PhotoPluginBridge');
  const gif = (name: string, bytes: number) => {
    const path = join(client.folder, `${name}.gif`);
    writeFileSync(path, Buffer.alloc(bytes));
    return path;
  };
  const [small, large] = [gif('small', 2 * 1024 ** 2), gif('large', 2 * 1024 ** 2 + 1)];
  const film = (seconds: number): Film => ['film.mp4', 'film.png', seconds * 1000];
  const pick = () => PhotoPluginBridge.selectAlbumPhotoAndVideo(9, 828, 70, 300, 2);

  picks.push({ pictures: [small, 'a.png'], video: film(300) });
  expect(await pick()).toEqual({ pictures: [small, 'a.png'], video: film(300) });
  expect(client.seen).toEqual([]);

  picks.push({ pictures: [large, 'a.png'], video: film(301) });
  expect(await pick()).toEqual({ pictures: ['a.png'], video: undefined });
  expect(client.seen.map(([what]) => what)).toEqual(['toast', 'toast']);
  expect(await pick()).toEqual({ pictures: [], video: undefined }); // the member has chosen nothing
});

test('files are saved to the album with the extension of their real format', async () => {
  const { saved } = await import('../src/platform/photoLibrary/index.node');
  const { permissionStates } = await import('../src/platform/permissions/index.node');
  const { saveToAlbum } = await import('../src/services/media/saveToAlbum');
  const own = join(client.folder, 'own.png');
  writeFileSync(own, Buffer.from([0xff, 0xd8, 0xff]));

  await saveToAlbum(`${service.url}/media/photo/a.png?x=1`, FileType.Image);
  await saveToAlbum(`${service.url}/media/gif/a.gif`, FileType.Gif);
  await saveToAlbum(own, FileType.Image);
  expect(saved).toEqual([
    expect.stringMatching(/\.png as png$/),
    expect.stringMatching(/\.gif as gif$/),
    'own.png as jpg',
  ]);

  await saveToAlbum(`${service.url}/media/nothing/a.png`, FileType.Image);
  permissionStates.storage = 'refused';
  await saveToAlbum(own, FileType.Video);
  expect(saved).toHaveLength(3);
  expect(client.seen.filter(([what]) => what === 'toast').map(([, , kind]) => kind ?? 'danger')).toEqual([
    'success',
    'success',
    'success',
    'danger',
    'danger',
  ]);
});

test('a film that is too long is cut or refused, and the member reads why', async () => {
  const { speak } = await import('../src/i18n/testing');
  speak('en');
  const { picks } = await import('../src/platform/mediaPicker/index.node');
  const { chooseFilm } = await import('../src/services/media/chooseFilm');
  const film = (name: string, content: string | Buffer): Film => {
    const paths = [`${name}.mp4`, `${name}.png`].map((file) => join(client.folder, file));
    for (const path of paths) writeFileSync(path, content);
    return [paths[0], paths[1], 5000];
  };
  const whole = readFileSync('assets/register/boy.mp4');
  const [odd, good] = [film('odd', 'film'), film('good', whole)];
  for (const video of [odd, good]) picks.push({ pictures: [], video });

  expect(await chooseFilm(2, { limitDuration: 2000 })).toBeUndefined();
  const [path, poster, duration] = (await chooseFilm(2, { limitDuration: 2000 }))!;
  expect([poster, duration]).toEqual([good[1], 2000]);
  expect(statSync(path).size).toBeLessThan(whole.length / 2);
  const more = film('more', whole);
  picks.push({ pictures: [], video: more });
  const { files } = await import('../src/platform/files');
  vi.spyOn(files, 'compose').mockRejectedValue(new Error('ENOSPC: no space left on device'));
  expect(await chooseFilm(2, { limitDuration: 2000 })).toBeUndefined();
  const toasts = client.seen.filter(([what]) => what === 'toast').map(([, text]) => text);
  expect(toasts).toEqual(['Video too long', expect.stringContaining('device is full')]);
  expect(
    [...more.slice(0, 2), ...odd.slice(0, 2), good[0]].filter((file) => existsSync(String(file))),
  ).toEqual([]);
});
