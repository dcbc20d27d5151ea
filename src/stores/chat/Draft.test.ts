import { expect, test } from 'vitest';
import { Draft } from './Draft';

const ann = { id: '1', nickname: 'ann' };
const bo = { id: '2', nickname: 'bo' };

/** "hi @ann_ and @bo_!", where "_" is the mark at a mention's end. */
function written(): Draft {
  const draft = new Draft();
  draft.type('hi ');
  draft.mention(ann, false);
  draft.append(' and ');
  draft.mention(bo, false);
  draft.append('!');
  return draft;
}
const shown = (draft: Draft) => draft.text.replaceAll('\u2005', '_');
const type = (draft: Draft, text: string) => draft.type(text.replaceAll('_', '\u2005'));

test.each([
  ['a letter before both mentions', 'oh hi @ann_ and @bo_!', 'oh hi @ann_ and @bo_!', ['1', '2']],
  ['a letter right before a mention', 'hi x@ann_ and @bo_!', 'hi x@ann_ and @bo_!', ['1', '2']],
  ['an "@" right before a mention', 'hi @@ann_ and @bo_!', 'hi @@ann_ and @bo_!', ['1', '2']],
  ['a letter inside a name', 'hi @anxn_ and @bo_!', 'hi @anxn_ and @bo_!', ['2']],
  ['backspace behind a mention', 'hi @ann and @bo_!', 'hi  and @bo_!', ['2']],
  ['the words between two mentions deleted', 'hi @ann_@bo_!', 'hi @ann_@bo_!', ['1', '2']],
  ['all replaced by another text', 'bye', 'bye', []],
])('mentions follow a change of the text: %s', (_, typed, text, ids) => {
  const draft = written();
  type(draft, typed);
  expect(shown(draft)).toBe(text);
  expect(draft.mentionedIds).toEqual(ids);
});

test('a member chosen for a typed "@" replaces it, and one press of the delete key removes the whole name', () => {
  const draft = written();
  expect(type(draft, 'hi @ann_@ and @bo_!')).toBe(true);
  draft.mention({ id: '3', nickname: 'Cy Lee' }, true);
  expect(shown(draft)).toBe('hi @ann_@Cy Lee_ and @bo_!');
  expect(draft.text.slice(0, draft.cursor)).toMatch(/Lee\u2005$/);

  type(draft, 'hi @ann_@Cy Lee and @bo_!');
  expect(shown(draft)).toBe('hi @ann_ and @bo_!');
  expect(draft.mentionedIds).toEqual(['1', '2']);
});

test('only a single typed "@" opens the choice of a member', () => {
  const draft = new Draft();
  expect(draft.type('mail')).toBe(false);
  expect(draft.type('mail me@home')).toBe(false);
  expect(draft.type('mail me@home@')).toBe(true);
});

test('the delete key removes whole characters and whole mentions', () => {
  const draft = new Draft();
  draft.mention(ann, false);
  draft.append('👍🏽');
  draft.deleteLast();
  expect(draft.mentionedIds).toEqual(['1']);
  draft.deleteLast();
  expect([draft.text, draft.mentionedIds]).toEqual(['', []]);
  draft.deleteLast();
  expect(draft.isEmpty).toBe(true);
});

test('a member who is mentioned twice is listed twice, and once after one mention is deleted', () => {
  const draft = new Draft();
  draft.mention(ann, false);
  draft.mention(ann, false);
  expect(draft.mentionedIds).toEqual(['1', '1']);
  type(draft, '@ann_');
  expect(draft.mentionedIds).toEqual(['1']);
});

test('a text that could not be sent comes back with its mentions, in front of what was typed meanwhile', async () => {
  const draft = written();
  const sending = draft.send(async () => false);
  draft.type('so');
  draft.mention(bo, false);
  await sending;
  expect([shown(draft), draft.mentionedIds]).toEqual(['hi @ann_ and @bo_!\nso@bo_', ['1', '2', '2']]);
  await draft.send(() => true);
  expect(draft.isEmpty).toBe(true);
});
