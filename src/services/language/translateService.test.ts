import { beforeEach, expect, test, vi } from 'vitest';
import { createStores } from '../../core/registry';
import { device } from '../../platform/device';
import { keyValue } from '../../platform/keyValue';
import { fromNow, ordinalDay } from '../../utils/time/dateLocale';
import { translateService } from './translateService';

const appStore = { lang: undefined as 'zh' | 'en' | undefined };
const preferring = (...languages: string[]) => vi.spyOn(device, 'languages').mockReturnValue(languages);

beforeEach(async () => {
  Object.assign(createStores(), { appStore });
  appStore.lang = undefined;
  await keyValue.clear();
});

test.each([
  [['en-GB'], 'en'],
  [['zh-Hant-TW', 'en-US'], 'zh'],
  [['fr-FR', 'en-US'], 'zh'],
  [[], 'zh'],
])('a device that prefers %j speaks %s', async (languages, expected) => {
  preferring(...languages);
  expect(await translateService.getLang()).toBe(expected);
  expect(await keyValue.keys()).toEqual([]); // nothing was chosen: the app goes on following the device
});

test('the language on screen counts first, then the stored choice', async () => {
  preferring('en-US');
  translateService.setLang('zh');
  await vi.waitFor(async () => expect(await translateService.getLang()).toBe('zh'));
  appStore.lang = 'en';
  expect(await translateService.getLang()).toBe('en');
});

test('dates and screen readers follow the language, also after another start', async () => {
  const told = vi.spyOn(device, 'tellLanguage');
  const minuteAgo = () => `${fromNow(Date.now() - 60_000)}, ${ordinalDay(22)}, ${told.mock.lastCall}`;
  const start = async () => {
    appStore.lang = await translateService.getLang();
  };
  preferring('en-US');
  await start();
  const standard = minuteAgo();
  translateService.setLang('zh');
  appStore.lang = 'zh';
  await start();
  const chinese = minuteAgo();
  translateService.setLang('en');
  expect([standard, chinese, minuteAgo()]).toEqual([
    'a minute ago, 22nd, en',
    '1 分钟前, 22日, zh-CN',
    '1 minute ago, 22nd, en',
  ]);
});
