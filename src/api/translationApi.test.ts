import { createHash } from 'node:crypto';
import { beforeEach, expect, test } from 'vitest';
import { buildSettings } from '../core/buildSettings';
import { createStores } from '../core/registry';
import { type Reply, testBackend } from './testing/backend';
import { translationApi } from './translationApi';

const backend = testBackend();

const says = (text: string): Reply => ({ body: JSON.stringify({ errorCode: '0', translation: [text] }) });
const refuses: Reply = { body: JSON.stringify({ errorCode: '411' }) };

/** The first reply is that of the free service, the second that of the service which needs a key. */
const replyWith = (...replies: (Reply | 'cut')[]) => {
  backend.reply = () => replies.shift()!;
};

const asked = () =>
  backend.received.map(({ line }) => {
    const { pathname, searchParams } = new URL(line.replace('POST ', ''), 'http://host');
    return { path: pathname, ...Object.fromEntries(searchParams) } as Record<string, string>;
  });

beforeEach(() => {
  Object.assign(buildSettings, {
    translateFree: `${buildSettings.api}/trans`,
    translateSigned: `${buildSettings.api}/api`,
    translateKey: 'key',
    translateSecret: 'secret',
  });
});

test('the free service receives the unchanged text, and translates it into the language of the app', async () => {
  const text = 'Fish & chips = 5 £?';
  for (const lang of ['zh', 'en'] as const) {
    createStores().appStore.lang = lang;
    replyWith(says('done'));
    expect(await translationApi.translate(text)).toBe('done');
  }
  expect(asked()).toEqual([
    { path: '/trans', q: text, from: 'en', to: 'zh-CHS' },
    { path: '/trans', q: text, from: 'zh-CHS', to: 'en' },
  ]);
});

test.each([
  ['12345678901234567890', '12345678901234567890'],
  ['123456789012345678901', '1234567890' + '21' + '2345678901'],
])('the signed service translates a text when the free one fails: %s', async (text, signed) => {
  replyWith(refuses, says('done'));
  expect(await translationApi.translate(text)).toBe('done');
  const { salt, curtime, sign, appKey, signType } = asked()[1];
  const input = `key${signed}${salt}${curtime}secret`;
  expect({ sign, appKey, signType }).toEqual({
    sign: createHash('sha256').update(input).digest('hex'),
    appKey: 'key',
    signType: 'v3',
  });
  expect(Math.abs(Number(curtime) - Date.now() / 1000)).toBeLessThan(5);
});

test.each<Reply | 'cut'>([refuses, { status: 500 }, { body: '<html>' }, 'cut'])(
  'a translation rejects when the signed service fails, too: %j',
  async (reply) => {
    replyWith('cut', reply);
    await expect(translationApi.translate('Hi')).rejects.toThrow();
  },
);
