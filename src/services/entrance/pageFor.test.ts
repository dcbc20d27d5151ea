import { expect, test } from 'vitest';
import type { SelfInfo } from '../../models/user';
import { pageFor } from './pageFor';

const man = { gender: 1, flag_check: 0 };
const woman = { gender: 0, flag_check: 0 };
const steps = (...open: number[]) => ({ register_steps: open.map((step) => ({ step })) });
const liked = { liked_user_num: 10 };

test.each<[string, object, object | undefined, string | undefined]>([
  ['approved', { flag_check: 2, gender: 1 }, undefined, 'home'],
  ['waits for the audit', { ...woman, flag_check: 1, ...steps(2) }, undefined, 'WaitScreen'],
  ['rejected', { ...man, flag_check: -1 }, liked, 'AuditRejectedScreen'],
  ['a state of a later version', { ...man, flag_check: 3 }, liked, undefined],
  ['a woman at the beginning', { ...woman, ...steps(1, 2, 3) }, {}, 'BasicInformationScreen'],
  ['a woman without pictures', { ...woman, ...steps(3, 2) }, {}, 'UploadPictureScreen'],
  ['a woman without her video', { ...woman, ...steps(3) }, {}, 'UploadVideoScreen'],
  ['a woman who has sent everything', woman, undefined, 'WaitScreen'],
  ['a man who liked nine', man, { liked_user_num: 9, flag_mask: 1, wechat: 'x' }, 'ChooseSex'],
  ['a man whose likes are unknown', man, undefined, 'ChooseSex'],
  ['a man without a card', { ...man, ...steps(1) }, { ...liked, flag_mask: 0 }, 'BlackCardScreen'],
  ['a man with a VIP card', man, { ...liked, flag_mask: 1, wechat: 'x' }, 'home'],
  ['a man who was never asked for his WeChat id', man, { ...liked, flag_mask: 1 }, 'home'],
  [
    'a man who left his WeChat id empty',
    man,
    { ...liked, flag_mask: 1, wechat: '' },
    'BasicInformationScreen',
  ],
  ['a man with a silver card', { ...man, ...steps(2) }, { ...liked, flag_quick: 1 }, 'UploadPictureScreen'],
])('the page after signing in: %s', (_, user, info, page) => {
  expect(pageFor(user as SelfInfo, info)).toBe(page);
});
