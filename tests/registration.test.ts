import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { Gender } from '../src/models/user';
import type { PaySheet } from '../src/services/overlay/views';
import type { Client, Options } from './client';
import { freshWorlds, openClient, service } from './world';

const mobile = '13912345678';

freshWorlds();
let phone: Client;

/** The modules of the client that was opened last. */
const modules = async () => ({
  ...(await import('../src/screens/registration/gender')),
  ...(await import('../src/screens/registration/basicInformation')),
  ...(await import('../src/screens/registration/pictures')),
  ...(await import('../src/screens/registration/audit')),
  ...(await import('../src/screens/registration/profile')),
  ...(await import('../src/screens/registration/likes')),
  ...(await import('../src/screens/membership/offers')),
  ...(await import('../src/screens/membership/buyCard')),
  ...(await import('../src/screens/membership/redeemCode')),
  ...(await import('../src/platform/permissions/index.node')),
});

const page = () => phone.seen.findLast(([what]) => what === 'open')?.[1];
const toasts = () => phone.seen.filter(([what]) => what === 'toast').map(([, text]) => text);
const reached = (name: string) => vi.waitFor(() => expect(page()).toBe(name));
const ownId = () => phone.stores.selfStore.userInfo!.id;

/** Registers a new phone number with its SMS code. */
async function signUp(options?: Options) {
  phone = await openClient(options);
  const { userApi, CaptchaType } = await import('../src/api/userApi');
  const { signIn } = await import('../src/services/entrance/signIn');
  await phone.stores.appStore.getLang();
  const number = { mobile, area_code: '+86', language: 'en' };
  await userApi.getCaptcha({ ...number, type: CaptchaType.SignIn });
  const { code: captcha } = service.control.sms(mobile);
  await signIn('smsLogin', { ...number, captcha, device: 'android' });
  expect(page()).toBe('ChooseSex');
  return modules();
}

/** Restarts the app, and expects it to open the step `name` again. */
async function restartedAt(name: string) {
  phone.kill();
  phone = await openClient({ folder: phone.folder });
  phone.start();
  await reached(name);
  return modules();
}

function photos(count: number): string[] {
  return Array.from({ length: count }, (_, index) => {
    const path = join(phone.folder, `photo-${index}.png`);
    writeFileSync(path, `photo ${index}`);
    return path;
  });
}

test('a woman goes through all steps and a refusal, and each restart returns to her step', async () => {
  let steps = await signUp();
  await steps.saveGender(Gender.woman);
  await reached('BasicInformationScreen');
  steps = await restartedAt('BasicInformationScreen');

  await steps.saveBasicInformation('Vivienne', 'vivienne_92');
  await reached('UploadPictureScreen');
  steps = await restartedAt('UploadPictureScreen');

  expect(steps.photosFault(2)).toBe('selectThreePhoto');
  const chosen = photos(3);
  const sendPhotos = steps.photoSender();
  service.control.faults({ path: '/users/file', status: 500, times: 1 });
  await sendPhotos(chosen);
  expect(page()).toBe('UploadPictureScreen');
  phone.lostAnswer('POST /users/file');
  await sendPhotos(chosen);
  await reached('UploadVideoScreen');
  const { userApi } = await import('../src/api/userApi');
  expect((await userApi.getUserPhotoList(0, 9)).list).toHaveLength(3);
  steps = await restartedAt('UploadVideoScreen');

  expect(await steps.newVideoCode()).toMatch(/^\d \d \d \d$/);
  phone.lostAnswer('POST /users/file');
  await steps.sendVideo(photos(1)[0]);
  await reached('WaitScreen');
  steps = await restartedAt('WaitScreen');

  let stop = steps.awaitAudit();
  await vi.waitFor(() => expect(phone.stores.authStore.sequence).toBeGreaterThanOrEqual(375));
  service.control.change(ownId(), { audit: 'rejected', reason: 'Too dark' });
  await reached('AuditRejectedScreen');
  stop();
  steps = await restartedAt('AuditRejectedScreen');

  await vi.waitFor(() => expect(phone.stores.appStore.isSocketConnect).toBe(true));
  await steps.applyAgain();
  await reached('UploadPictureScreen');
  await steps.photoSender()(photos(3));
  await steps.sendVideo(photos(1)[0]);
  await reached('WaitScreen');

  // The approval comes before the page starts to wait for it.
  service.control.change(ownId(), { audit: 'approved' });
  stop = steps.awaitAudit();
  await reached('PerfectInformationScreen');
  stop();
  steps = await restartedAt('PerfectInformationScreen');

  await steps.saveProfile({});
  expect(page()).toBe('PerfectInformationScreen');
  service.control.change(ownId(), { city: 'Lyon' }); // this phone doesn't know the new city yet
  await steps.saveProfile({ stature: 168, sports: [] });
  await reached('App');
  const { selfStore } = phone.stores;
  expect(selfStore.userInfo?.city).toBe('Lyon');
  service.control.review({ approved: true });
  await vi.waitFor(() => expect(selfStore.userInfo).toMatchObject({ nickname: 'Vivienne', stature: 168 }));
  await restartedAt('App');
});

test('a man who buys a gold card needs no photos, also when the result of the payment was lost', async () => {
  const payPage = async ({ url, onReturn }: { url: string; onReturn: () => void }) => {
    const headers = { 'Content-Type': 'application/json' };
    await fetch(url, { method: 'POST', headers, body: JSON.stringify({ result: 'success' }) });
    service.control.faults({ path: '/charge/result', status: 500, times: 4 });
    onReturn();
  };
  const payChannels = (sheet: PaySheet) => sheet.onPay(sheet, 'alipay');
  const steps = await signUp({ views: { payPage, payChannels } });
  steps.permissionStates.location = 'refused';
  await steps.saveGender(Gender.man);
  await reached('BlackCardScreen');

  const config = await phone.stores.appStore.updateBackendConifgWithApi();
  const { list, first } = steps.offersOf(steps.cardsToRegister, config);
  expect(list[first]).toMatchObject({ type: 'gold', money: 998, diamonds: 9980 });
  await steps.buyCardToRegister(list[first], () => true);
  await vi.waitFor(() => expect(page()).toBe('BasicInformationScreen'));
  service.control.faults({ path: '/users/info', method: 'GET', status: 500 });
  await steps.saveBasicInformation('Sebastian', 'seb-1988');
  await reached('PerfectInformationScreen');
  await steps.skipProfile();
  await reached('App');
  expect(phone.stores.selfStore.userInfo).toMatchObject({ diamond: 9980, flag_check: 2 });
});

test('the second try to save a profile opens the app when the first response was lost', async () => {
  service.control.change('10041', { audit: 'approved' });
  phone = await openClient();
  await phone.signIn('10041');
  const { saveProfile } = await modules();
  phone.lostAnswer('PUT /users/info', 2);
  await saveProfile({ stature: 168 });
  expect(page()).toBe('PerfectInformationScreen');
  await saveProfile({ stature: 168 });
  await reached('App');
});

test('an applicant who is approved while she picks new photos needs no video', async () => {
  service.control.change('10041', { audit: 'rejected' });
  phone = await openClient();
  await phone.signIn('10041');
  const { applyAgain, photoSender } = await modules();
  await applyAgain();
  await reached('UploadPictureScreen');
  service.control.change('10041', { audit: 'approved' });
  await photoSender()(photos(3));
  expect(page()).toBe('WaitScreen');
  expect(toasts()).toEqual([]);
});

test('a tapped push about the approval leads an applicant to the next step', async () => {
  phone = await openClient();
  await phone.signIn('10041');
  const { appStore } = phone.stores;
  appStore.setRoute('Register', 'WaitScreen');
  (await modules()).awaitAudit();
  const { autoJumpPage } = await import('../src/services/push/autoJumpPage');
  autoJumpPage();
  appStore.setLastJpushMsg({ extras: '{"quillfen_type":1}' });
  expect(page()).toBe('PerfectInformationScreen');
});

test('an approval opens the next step once, and a late response does not open it again', async () => {
  const id = '10041';
  phone = await openClient();
  await phone.signIn(id);
  const { awaitAudit, skipProfile } = await modules();
  service.control.faults({ path: '/users/info', delay: 700 }); // delays the page's first request
  awaitAudit();
  service.control.faults({ path: '/users/info', status: 500, times: 2 });
  service.control.change(id, { audit: 'approved' });
  await reached('PerfectInformationScreen');
  await skipProfile();
  await reached('App');
  await new Promise((late) => setTimeout(late, 800));
  expect(page()).toBe('App');
  expect(toasts().filter((text) => text === 'Application approved')).toHaveLength(1);
});

test('a code brings one card, and the page says why a code is refused', async () => {
  const steps = await signUp();
  await steps.saveGender(Gender.man);
  expect(await steps.redeemCode('nonsense')).toBeUndefined();
  expect(toasts().at(-1)).toMatch(/^Redemption code is not valid/);
  const { code } = service.control.cards().find(({ grade }) => grade === steps.VipCardTypeEnum.silver)!;
  expect(await steps.redeemCode(code)).toMatchObject({ grade: steps.VipCardTypeEnum.silver });
  expect(phone.stores.selfStore.registerInfo).toMatchObject({ flag_quick: 1, flag_mask: 0 });
  expect(await steps.redeemCode(service.control.card({ grade: 1 }).code)).toBeUndefined();
  expect(toasts().at(-1)).toBe('您已经购买过会员卡\nYou already have a membership card.');
  await restartedAt('BasicInformationScreen'); // members with a silver card still need photos and a video
});

test('a guest who gets a silver card continues with his photos', async () => {
  phone = await openClient();
  await phone.signIn('10043');
  const { redeemCode } = await modules();
  await redeemCode(service.control.card({ grade: 1 }).code);
  const { PageChooseUtils } = await import('../src/services/entrance/PageChooseUtils');
  await PageChooseUtils.choosePageByCheckStatus();
  expect(page()).toBe('UploadPictureScreen');
});

test('a code whose response was lost has brought its card, and the second try says so', async () => {
  const steps = await signUp();
  await steps.saveGender(Gender.man);
  const { code } = service.control.card({ grade: 2 });
  phone.lostAnswer('POST /invitation_code', 2);
  expect(await steps.redeemCode(code)).toBeUndefined();
  expect(await steps.redeemCode(code)).toBeUndefined();
  expect(toasts().at(-1)).toBe('Membership activated');
  await reached('BasicInformationScreen');
});

test('a man has to like ten women before the next step, and a restart keeps his likes', async () => {
  const steps = await signUp();
  await steps.saveGender(Gender.man);
  const [first, ...women] = await steps.loadRecommended();
  expect(await steps.judge(first, 'unlike')).toBe(false);
  for (const woman of women.slice(0, 9)) expect(await steps.judge(woman, 'like')).toBe(false);
  expect(phone.stores.likedGirlsStore.list).toHaveLength(9);

  const again = await restartedAt('ChooseSex'); // nine likes are not enough for the next step
  await again.loadLiked();
  expect(await again.judge(women[9], 'like')).toBe(true);
  expect(page()).toBe('ChooseGirlCardEndScreen');
});

test.each([
  ['', '', 'unenteredNickname'],
  ['Ada', '', 'unenteredWeChatAccount'],
  ['我就是那个传说中的匿名用户没错就是我', 'ada_love', 'nicknameInvalid'],
  ['一二三四五六七八九十一二三四五六', 'ada_love', undefined],
  ['一二三四五六七八九十一二三四五六7', 'ada_love', 'nickname16Words'],
  ['Ada L', 'ada_love', 'nicknameSupport'],
  ['Ada', 'ada_l', 'enterWeChatAccount'],
  ['Ada', 'ada.love', 'WeChatSupport'],
  ['Ada', 'ada-l_7', undefined],
])(
  'the form for the nickname "%s" and the WeChat id "%s" shows the error %s',
  async (nickname, wechat, fault) => {
    phone ??= await openClient();
    const { basicInformationFault } = await import('../src/screens/registration/basicInformation');
    expect(basicInformationFault(nickname, wechat)).toBe(fault);
  },
);

test('a cancelled payment changes nothing', async () => {
  const payChannels = (sheet: PaySheet) => sheet.onPay(sheet, 'alipay');
  const steps = await signUp({ views: { payChannels, async payPage() {} } });
  await steps.saveGender(Gender.man);
  const { list } = steps.offersOf(steps.cardsInApp, await phone.stores.appStore.updateBackendConifgWithApi());
  await steps.buyCardInApp(list[0], () => expect.unreachable());
  expect([page(), toasts().at(-1)]).toEqual(['BlackCardScreen', 'Transaction canceled']);
});
