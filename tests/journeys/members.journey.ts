import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { Device } from '../../service/testing/device';
import { journey } from './browser';
import { press, see } from './hand';

const j = journey();
const [leo, yueran, stranger] = ['10001', '10002', '10030'];

const tab = (page: Page, name: RegExp) => press(page.getByRole('tab', { name }));
const reads = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();
const own = (id: string) => j.service.control.change(id, {});

test('an edited profile is visible to friends once the staff has approved it', async () => {
  const before = /喜欢的样子$/;
  const after = '把日子过成喜欢的样子，喝喜欢的茶';
  const mine = await j.signIn(yueran, 'zh');
  await tab(mine, /^个人资料/);
  await press(mine.getByText('编辑资料').first());
  const addTea = async () => {
    await press(mine.getByText('个性签名', { exact: true }));
    await press(mine.getByRole('textbox', { name: '修改个性签名' }));
    await mine.keyboard.press('End');
    await mine.keyboard.type('，喝喜欢的茶');
    await press(mine, '完成');
  };
  await addTea();
  await mine.goBack(); // opens the question about unsaved changes
  await press(mine.getByRole('dialog'), '取消');
  await press(mine, '保存');
  await reads(mine, '资料已提交，审核后即可显示');
  await reads(mine, after); // the member sees the new text during the review
  j.service.control.review({ approved: false, kind: 'profile', user: yueran });
  await reads(mine, before);
  await addTea();
  await press(mine, '保存');
  await reads(mine, after);
  await mine.goBack();

  const friend = await j.signIn(leo);
  const visit = async () => {
    await tab(friend, /^Messages/);
    await press(friend.getByText('Friends', { exact: true }));
    await press(friend.getByText('林悦然', { exact: true }).last());
  };
  await visit();
  await reads(friend, before);
  j.service.control.review({ approved: true, kind: 'profile', user: yueran });
  await reads(mine, after);
  await friend.reload();
  await visit();
  await reads(friend, after);
});

test('an answer to a personal task earns its reward, and both members read the same amount', async () => {
  const [paid, earned] = [own(leo).diamond, own(yueran).ticket];
  const woman = await j.signIn(yueran, 'zh');
  await tab(woman, /^发现/);
  await press(woman.getByText('任务大厅'));
  const task = woman.getByText('Show me the most beautiful staircase you know.');
  await task.waitFor();
  const choosing = woman.waitForEvent('filechooser');
  // Opens the task with a reward of 100 diamonds.
  await press(woman.getByText('去完成').filter({ visible: true }).first());
  const buffer = png(scene('street'), 600);
  await (await choosing).setFiles({ name: 'stairs.png', mimeType: 'image/png', buffer });
  const approve = () => j.service.control.review({ approved: true, kind: 'proof' });
  await expect.poll(approve).toHaveLength(1);

  const host = await j.signIn(leo);
  await tab(host, /^Messages/);
  await press(host, /^林悦然/);
  await press(host.getByText('Like', { exact: true }));
  await reads(host, 'Reward them a ￥10 Hongbao');
  await press(host, 'Reward');
  await expect.poll(() => own(leo).diamond).toBe(paid - 100);

  await press(woman, '返回');
  await tab(woman, /^消息/);
  await press(woman, /^Leo Marchetti, /);
  await reads(woman, '￥10');
  await press(woman.getByText('任务红包').last());
  await press(woman.getByRole('dialog'), '领取');
  await reads(woman, '￥10.00');
  expect(own(yueran).ticket).toBe(earned + 100);
});

test('a member can take the reward for inviting a friend, once the friend has agreed', async () => {
  const friend = await j.signIn(stranger, 'zh');
  const device = await Device.signIn(j.service, leo);
  const { mobile, area_code } = j.service.control.members().find(({ id }) => id === stranger)!;
  await device.call('POST', '/introduce/apply', { mobile, area_code });
  await see(friend.getByRole('button', { name: '同意', exact: true }));
  await press(friend, '同意');

  const inviter = await j.signIn(leo);
  const before = own(leo).diamond;
  await tab(inviter, /^Profile/);
  await press(inviter.getByText(/^Invite Friends/i).first());
  await press(inviter, 'Cancel'); // closes the explanation of the rewards
  await press(inviter.getByText('Tasks Left').first());
  await inviter.getByText('Your friend has signed up').waitFor();
  j.service.control.faults({ path: '/introduce/doreceive', lose: 'answer' });
  await press(inviter.getByRole('button', { name: 'Redeem' }).first());
  // The response was lost: the app learns from the list of rewards that this one was redeemed.
  await inviter.getByText('Award redeemed').waitFor();
  expect(own(leo).diamond).toBe(before + 100);

  j.service.control.faults({ path: '/introduce/doreceive', delay: 1000 });
  await press(inviter, 'Cancel');
  await press(inviter.getByText('Tasks Left').last());
  await press(inviter, 'Redeem');
  await press(inviter, 'Cancel'); // closes the dialog before the response arrives
  await expect.poll(() => own(leo).diamond).toBeGreaterThan(before + 100);
  await reads(inviter, `${own(leo).diamond - before}`);
});
