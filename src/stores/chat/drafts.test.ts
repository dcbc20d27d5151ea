import { expect, test, vi } from 'vitest';
import { freshWorlds, openClient } from '../../../tests/world';

freshWorlds();

const bo = { id: '2', nickname: 'bo' };

/** A chat's draft in the client that was opened last: each client loads its own copy of the modules. */
const fieldOf = async (chat: string) => (await import('./drafts')).draftOf(chat);

test('a draft survives a restart of the app, and is gone when another member signs in', async () => {
  const client = await openClient();
  await client.signIn('10001');
  const draft = await fieldOf('club@7');
  draft.type('Who comes ');
  draft.mention(bo, false);
  expect(await fieldOf('club@7')).toBe(draft);
  expect((await fieldOf('club@8')).text).toBe('');
  client.kill();

  const again = await openClient({ folder: client.folder });
  await again.start();
  const found = await fieldOf('club@7');
  await vi.waitFor(() => expect(found.written).toEqual(draft.written));

  let refuse = (_: false) => {};
  const sending = found.send(() => new Promise<false>((resolve) => (refuse = resolve)));
  (await fieldOf('club@8')).type('I only tell you');
  await again.nextMember('10003');
  refuse(false);
  await sending;
  const { keyValue } = await import('../../platform/keyValue');
  await vi.waitFor(async () =>
    expect((await keyValue.keys()).filter((key) => /draft/.test(key))).toEqual([]),
  );
  expect([(await fieldOf('club@7')).text, (await fieldOf('club@8')).text]).toEqual(['', '']);
});

test('a text that was still being sent when the app ended is a draft again; one that was sent is not', async () => {
  const client = await openClient();
  await client.signIn('10001');
  const pending = await fieldOf('world@world');
  pending.mention(bo, false);
  pending.append('come!');
  pending.send(() => new Promise(() => {})); // never settles, like an open question about the price
  pending.type('And ');
  pending.mention(bo, false);
  const delivered = await fieldOf('private@10002');
  delivered.type('I was heard');
  await delivered.send(() => true);
  client.kill();

  const again = await openClient({ folder: client.folder });
  await again.start();
  const found = await fieldOf('world@world');
  await vi.waitFor(() => expect(found.text).toBe('@bo\u2005come!\nAnd @bo\u2005'));
  expect(found.mentionedIds).toEqual(['2', '2']);
  found.deleteLast();
  expect(found.text).toBe('@bo\u2005come!\nAnd ');
  expect((await fieldOf('private@10002')).text).toBe('');
});
