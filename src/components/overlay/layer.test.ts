import { beforeEach, expect, test } from 'vitest';
import { overlay } from './layer';
import { place } from './place';

const keys = () => overlay.entries.map((entry) => entry.key);
const leave = () => {
  for (const entry of overlay.entries) if (entry.closing) overlay.remove(entry.key);
};

beforeEach(() => {
  overlay.closeAll();
  leave();
});

test('the promise of a view resolves only when the closed view has left the screen', async () => {
  let gone = false;
  const shown = overlay.open(() => 'view', { kind: 'pop' });
  shown.then(() => {
    gone = true;
  });
  shown.close();
  shown.close();
  await Promise.resolve();
  expect([gone, overlay.front]).toEqual([false, undefined]);
  leave();
  await shown;
  expect(keys()).toEqual([]);
});

test('the back key closes one view at a time, the newest first, and stops at a modal one', () => {
  overlay.open(() => 'modal', { kind: 'pop', modal: true });
  overlay.open(() => 'sheet', { kind: 'pull' });
  overlay.open(() => 'tip', { kind: 'pull' });
  const fronts = [1, 2, 3].map(() => [overlay.back(), overlay.front?.element]);
  expect(fronts).toEqual([
    [true, 'sheet'],
    [true, 'modal'],
    [true, 'modal'],
  ]);
  overlay.closeAll();
  expect(overlay.back()).toBe(false);
});

test('the back key closes nothing that lies below an element that covers it', () => {
  overlay.open(() => 'sheet', { kind: 'pull' });
  const call = overlay.show('call');
  overlay.setCovering(call, true);
  overlay.open(() => 'question', { kind: 'pop' });
  const backs = [1, 2].map(() => [overlay.back(), overlay.front?.element]);
  overlay.hide(call);
  expect([...backs, overlay.front?.element]).toEqual([[true, 'call'], [true, 'call'], 'sheet']);
});

test('a double tap opens one popover', async () => {
  const from = { x: 0, y: 0, width: 44, height: 44 };
  const menu = overlay.open(() => 'menu', { kind: 'popover', from });
  await overlay.open(() => 'menu again', { kind: 'popover', from });
  expect(keys()).toHaveLength(1);
  menu.close();
  overlay.open(() => 'next', { kind: 'popover', from });
  expect(overlay.front?.element).toBe('next');
});

test('an element for one type of page is only shown there, and its key removes it', () => {
  const seen: [string, number | undefined][] = [];
  const stop = overlay.addHost({
    type: 'Praise',
    add: (key) => seen.push(['add', key]),
    remove: (key) => seen.push(['remove', key]),
  });
  const key = overlay.show('heart', 'Praise');
  const other = overlay.show('card', 'lifestyle');
  overlay.hide(key, 'Praise');
  stop();
  overlay.show('late', 'Praise');
  expect(seen).toEqual([
    ['add', key],
    ['remove', key],
  ]);
  expect([other, keys()]).toEqual([key + 1, []]);
});

const window = { width: 375, height: 812 };
const card = { width: 200, height: 100 };
const at = (x: number, y: number) => ({ x, y, width: 20, height: 20 });

test.each([
  ['above, in the middle', { from: at(180, 400) }, { left: 90, top: 289, tip: 100, above: true }],
  ['below', { from: at(180, 400), direction: 'down' }, { left: 90, top: 431, tip: 100, above: false }],
  ['without room above', { from: at(180, 50) }, { left: 90, top: 81, tip: 100, above: false }],
  ['held by its start', { from: at(40, 400), align: 'start' }, { left: 34, top: 289, tip: 16, above: true }],
  ['held by its end', { from: at(320, 400), align: 'end' }, { left: 146, top: 289, tip: 184, above: true }],
  ['pushed back into the window', { from: at(2, 400) }, { left: 8, top: 289, tip: 14, above: true }],
] as const)('a popover lies %s', (_, options, expected) => {
  expect(place({ kind: 'popover', ...options }, card, window)).toEqual(expected);
});
