import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { reaction } from 'mobx';
import { expect, test } from 'vitest';
import { FileType } from '../core/enums';
import { eventConfig } from '../core/eventConfig';
import { createStores } from '../core/registry';
import type { UserBase } from '../models/user';
import { device } from '../platform/device';
import { life } from '../platform/life/index.node';
import type { UserStore } from '../stores/shell/UserStore';
import { clubApi } from './clubApi';
import { competitionApi } from './competitionApi';
import { girlApi } from './girlApi';
import { partyApi } from './partyApi';
import { failureOf, testBackend } from './testing/backend';
import { trackApi } from './trackApi';
import { uploadApi } from './uploadApi';
import { userApi } from './userApi';
import { worldQuestionApi } from './worldQuestionApi';

const backend = testBackend();

test.each<[string, () => Promise<unknown>, line: string, body?: object]>([
  [
    'clubs newer than a start time',
    () => clubApi.getClubList(0, 10, 2, 5, 'cats', 99),
    'GET /clubs?pos=0&limit=10&type=1&start_time=99',
  ],
  [
    'clubs by name',
    () => clubApi.getClubList(0, 10, 2, 5, 'cats'),
    'GET /clubs?pos=0&limit=10&type=3&name=cats&time=5',
  ],
  ['clubs of a list type', () => clubApi.getClubList(0, 10, 2), 'GET /clubs?pos=0&limit=10&type=2'],
  [
    'all members of a club',
    () => clubApi.getClubMemberList(7, 0, 0),
    'GET /clubs/7/users?pos=0&limit=0&type=-1',
  ],
  [
    'new secretaries of a club',
    () => clubApi.addClubSecretaries(7, [7, 9], 0),
    'PUT /clubs/set_assi?club_id=7',
    { user_id: '7,9', type: 2, day: 0 },
  ],
  [
    'an application without a reason',
    () => clubApi.applyJoinClub(7, ''),
    'POST /clubs/apply',
    { club_id: 7 },
  ],
  [
    'strangers, with an invalid time',
    () => girlApi.getGirls(1, 0, 20, 'soon', ''),
    'GET /strangers?type=1&limit=20&pos=0',
  ],
  [
    'the next page of strangers, with the time of the first one',
    () => girlApi.getGirls(1, 20, 20, '99', '0'),
    'GET /strangers?type=1&limit=20&pos=20&gender=0&time=99',
  ],
  ['the language Chinese', () => userApi.updateLanguage('zh'), 'PUT /users/language', { language: 'ch' }],
  ['the language English', () => userApi.updateLanguage('en'), 'PUT /users/language', { language: 'en' }],
  ['the cancellation of a party', () => partyApi.cancelParty('5'), 'DELETE /party/5?action=2', {}],
  [
    'the answers to a questionnaire',
    () => worldQuestionApi.joinAnswerQuestion([4, 5], [8, 9]),
    'POST /question/joinanswer',
    { choice_question_id: '4,5', answer_id: '8,9' },
  ],
  // An id from a message or a push can't change the path of a request.
  [
    'a forged id',
    () => clubApi.removeClubMember('7', '../../8?x=1'),
    'DELETE /clubs/7/user/..%2F..%2F8%3Fx%3D1',
    {},
  ],
  [
    'an emoji, and half of one',
    () => clubApi.removeClubMember('7', '🙂a\ud83d'),
    'DELETE /clubs/7/user/%F0%9F%99%82a%EF%BF%BD',
    {},
  ],
  ['an id of dots', () => clubApi.removeClubMember('7', '..'), 'DELETE /clubs/7/user/%252E%252E', {}],
])('the expected request is sent for %s', async (_name, call, line, body) => {
  await call();
  expect(backend.received).toHaveLength(1);
  expect(backend.received[0].line).toBe(line);
  expect(backend.received[0].body).toBe(body ? JSON.stringify(body) : '');
});

test("the members in a competition's ranking update the user store", async () => {
  const seen: string[] = [];
  const updateUser = (user: UserBase) => seen.push(user.nickname);
  createStores().userStore = { updateUser } as unknown as UserStore;
  backend.reply = () => ({ body: '{"list":[{"user":{"id":"1","nickname":"Ann"}},{}]}' });
  await competitionApi.getCompetitionRanking(3, 0, 100);
  expect(seen).toEqual(['Ann']);
});

test('the app reports its installation until that has succeeded once', async () => {
  await trackApi.trackOpenApp();
  expect(backend.received).toHaveLength(0);

  device.installChannel = async () => 'shop 7';
  backend.reply = () => ({ status: 500 });
  await failureOf(trackApi.trackOpenApp());
  backend.reply = () => ({});
  await trackApi.trackOpenApp();
  await trackApi.trackOpenApp();
  expect(backend.received).toHaveLength(2);
  expect(backend.received[1].line).toContain('type=5&track_type_id=shop%207&device_no=');

  await userApi.registerNew({ mobile: '139' });
  expect(JSON.parse(backend.received[2].body)).toEqual({ mobile: '139', track_type_id: 'shop 7' });
});

test('a video is uploaded with its signature and not with the login, and reports its progress', async () => {
  const file = join(life.folder, 'clip');
  writeFileSync(file, 'moving pictures');
  const progress: unknown[] = [];
  const stop = reaction(
    () => eventConfig.uploadEvent,
    (event) => progress.push(event),
  );
  await uploadApi.uploadUcloudFile(file, 'f1', 'signed', FileType.Video);
  await uploadApi.uploadUcloudFile(file, 'f2', 'signed', FileType.Image);
  stop();
  const [{ line, headers, body }] = backend.received;
  expect(line).toBe('POST /storage/f1.mp4');
  expect(headers.authorization).toBeUndefined();
  expect(body).toMatch(
    /"FileName".*f1.*"Authorization".*signed.*"file"; filename="video.mp4".*moving pictures/s,
  );
  expect(progress).toEqual([{ path: file, sent: 15, total: 15 }]);
});

test('the member is not told when a file has arrived for a post that is deleted', async () => {
  backend.reply = () => ({ status: 455 });
  expect((await failureOf(uploadApi.noticeUlcoudUpload('f1', { sort: 0 }))).shown).toBe(false);
  expect((await failureOf(uploadApi.noticeUlcoudUpload('f1'))).shown).toBe(true);
});
