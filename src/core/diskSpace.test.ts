import { expect, test } from 'vitest';
import { isDiskFull } from './diskSpace';

test.each([
  ['Android', 'Unable to write to a file handle: write failed: ENOSPC (No space left on device)'],
  ['an English iPhone', 'You can’t save the file “a.mp4” because the volume “User” is out of space.'],
  ['a Chinese iPhone', '您不能存储文件“a.mp4”，因为宗卷“User”空间不足。'],
])('a full storage is recognised by the error message of %s', (_, words) => {
  expect(isDiskFull(new Error(words))).toBe(true);
});
