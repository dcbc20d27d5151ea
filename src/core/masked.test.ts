import { expect, test } from 'vitest';
import { maskPrivateWords } from './masked';

const unreadable = (text: string): string => {
  try {
    return JSON.parse(text);
  } catch (failure) {
    return `Socket private msg error:${failure}`;
  }
};

test.each([
  ['what could not be read', unreadable('{"text": I love Mia}'), /Mia/],
  ['a text alone', unreadable('Mia is mine'), /Mia/],
  ['a phone number', 'login error: +86 139-1234-5678 is unknown', /1234/],
])('%s stays out of the error log', (_, line, words) => {
  expect(line).toMatch(words);
  expect(maskPrivateWords(line)).not.toMatch(words);
});

test('a stack trace still says where it happened', () => {
  const trace = 'TypeError: undefined is not a function\n    at send (index.android.bundle:1:1482733)';
  expect(maskPrivateWords(trace)).toBe(trace);
});
