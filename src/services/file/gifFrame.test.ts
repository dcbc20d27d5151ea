import { existsSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient, service } from '../../../tests/world';

const fit = vi.hoisted(() => vi.fn());
vi.mock('../../platform/pictureEditor', () => ({ pictureEditor: { fit } }));

freshWorlds();

test('the first frame of a GIF is made once and survives a restart; a missing GIF has none', async () => {
  const url = `${service.url}/media/gif/wave.gif`;
  const first = await openClient();
  await first.signIn('10001');
  const { files } = await import('../../platform/files');
  fit.mockImplementation(async (path: string) => {
    const still = `${files.cache}/still.png`;
    await files.copy(path, still);
    return still;
  });
  const { gifFrame } = await import('./gifFrame');
  expect(gifFrame.get(url)).toBeNull();
  const [one, other] = await Promise.all([gifFrame.make(url), gifFrame.make(url)]);
  expect(other).toBe(one);
  expect(gifFrame.get(url)).toBe(one);
  expect(existsSync(one!)).toBe(true);
  expect(await gifFrame.make(`${service.url}/media/none/wave.gif`)).toBeUndefined();
  expect(fit).toHaveBeenCalledTimes(1);

  await first.kill();
  await openClient({ folder: first.folder });
  const { gifFrame: later } = await import('./gifFrame');
  await vi.waitFor(() => expect(later.get(url)).toBe(one));
});
