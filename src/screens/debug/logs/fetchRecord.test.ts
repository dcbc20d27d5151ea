import { expect, test } from 'vitest';
import { detailsOf, failureText, isFailed, stampText } from './fetchRecord';

const at = (milliseconds: number) => new Date(2021, 2, 4, 5, 6, 7, milliseconds).getTime();

test.each([
  ['a response without content is no failure', { status: 204 }, false, ''],
  ['an unusual status is a failure', { status: 209 }, true, ''],
  ['the text of a refusal is left out, because it can be long', { status: 500, error: '<html>' }, true, ''],
  ['a missing response is a failure', { error: 'no answer' }, true, 'no answer'],
  [
    'an unreadable response is a failure, in spite of its status',
    { status: 200, error: new TypeError('not a list') },
    true,
    'TypeError: not a list',
  ],
])('%s', (_, record, failed, text) => {
  expect([isFailed(record), failureText(record)]).toEqual([failed, text]);
});

test('the details of a request without a response say when it failed', () => {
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
