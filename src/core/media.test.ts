import { expect, test } from 'vitest';
import { buildSettings } from './buildSettings';
import { isOwnMedia } from './media';

Object.assign(buildSettings, {
  storage: 'https://files.example.com/bucket',
  mediaHosts: 'old.example.com, cdn.example.org',
});

test.each([
  ['https://files.example.com/a.png?x=1', true],
  ['HTTP://OLD.example.com:80/a.png', true],
  ['https://cdn.example.org/a.mp4', true],
  ['https://evil.example/a.png', false],
  ['https://files.example.com.evil.example/a.png', false],
  ['https://files.example.com@evil.example/a.png', false],
  ['https://evil.example\\@files.example.com/a.png', false],
  ['file:///files.example.com/a.png', false],
])('%s: %s', (address, isOwn) => {
  expect(isOwnMedia(address)).toBe(isOwn);
});
