import { expect, test } from 'vitest';
import { detailsOf, failureText, isFailed, stampText } from './fetchRecord';

const at = (milliseconds: number) => new Date(2021, 2, 4, 5, 6, 7, milliseconds).getTime();

test.each([
  ['no content', { status: 204 }, false, ''],
  ['an odd status', { status: 209 }, true, ''],
  ['a refusal with a long answer', { status: 500, error: '<html>' }, true, ''],
  ['no answer', { error: 'no answer' }, true, 'no answer'],
  [
    'an answer that can’t be used',
    { status: 200, error: new TypeError('not a list') },
    true,
    'TypeError: not a list',
  ],
])('%s', (_, record, failed, text) => {
  expect([isFailed(record), failureText(record)]).toEqual([failed, text]);
});

test('a request without an answer tells when it failed', () => {
  const details = Object.fromEntries(
    detailsOf({ url: '/x', requestStamp: at(0), errorStamp: at(45), error: 'no answer' }),
  );
  expect(details).toEqual({
    url: '/x',
    method: '',
    status: '请求异常，无法获取status状态',
    timeLine: '发起请求：2021-03-04 05:06:07 \n出错：2021-03-04 05:06:07 45',
    requestHeader: '',
    requestBody: '',
    error: '"no answer"',
  });
  expect(stampText(undefined)).toBe('');
});
