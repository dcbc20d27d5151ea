import { expect, test } from 'vitest';
import { freshWorlds, openClient, service } from '../../../tests/world';

freshWorlds();

test('stickers are listed once each, in order, and several can be removed at a time', async () => {
  const { signIn, stores, seen, lostRequest } = await openClient();
  await signIn('10001');
  const { selfEmoIconStore: store } = stores;
  const { uploadApi } = await import('../../api/uploadApi');
  const toasts = () => seen.filter(([what]) => what === 'toast').map(([, text]) => text);
  service.control.faults({ path: '/custom_expression', status: 500 });
  await expect(store.getSelfEmoIconList()).rejects.toMatchObject({ status: 500 });
  expect(store.count).toBeUndefined(); // 0 would mean that there are no stickers
  await store.getSelfEmoIconList();
  const before = store.list.length;

  const ids: string[] = [];
  for (let sticker = 0; sticker < 4; sticker++) {
    const { file_id, file_url } = await uploadApi.createUcloudUpload(1, 10, 10);
    ids.push(file_id);
    expect(await store.addEmoIcon({ file_id, file_url, content_type: 1 }, false)).toBe(true);
  }
  const shown = () => store.list.slice(before).map(({ file_id }) => file_id);
  expect(await store.addEmoIcon(store.list[before])).toBe(false);
  expect(toasts()).toEqual(['This emoji already exists']);
  lostRequest('POST /custom_expression');
  expect(await store.addEmoIcon({ file_id: 'new', file_url: '', content_type: 1 })).toBe(false);
  expect(toasts()).toHaveLength(2); // the member is told of the failure

  await store.removeEmoIcon([before + 3, before + 1]);
  expect(shown()).toEqual([ids[0], ids[2]]);
  await store.getSelfEmoIconList(true);
  expect(shown()).toEqual([ids[0], ids[2]]);
  service.control.faults({ path: '/custom_expression', hold: () => store.removeEmoIcon([before]) });
  await store.getSelfEmoIconList(true);
  expect(shown()).toEqual([ids[2]]);
});
