import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from './browser';

const j = journey();
const [leo, woman] = ['10001', '10030'];

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const reads = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();

test('a party keeps the city of its place, waits for the staff, and is changed beside the draft of another', async () => {
  const page = await j.signIn(leo);
  await page.getByRole('tab', { name: /^Discover/ }).click();
  await press(page, 'Events');
  await press(page, 'Publish Event');

  const name = async (text: string) => {
    await press(page, /^Event Name/);
    await page.getByRole('textbox', { name: 'Event Name' }).fill(text);
    await press(page, 'Save');
  };
  await name('Oyster lunch');
  await press(page, /^Time/);
  await press(page, 'Confirm'); // now
  await press(page, /^Event Reward/);
  await page.getByRole('radio', { name: 'X 1000', exact: true }).click();
  await press(page, 'OK');
  await press(page, /^Location/);
  await press(page, 'Shanghai');
  await press(page, 'Beijing');
  j.service.control.faults({ path: '/location', status: 500 });
  await page.getByRole('searchbox', { name: 'Find a location' }).fill('Long');
  await press(page, 'Tap here to refresh'); // nobody is told that there is no such place
  await press(page, /^Long Bar/);
  // Who only looks for another place leaves everything as it was.
  await press(page, /^Location/);
  await page.goBack();
  await press(page, 'Post');

  const card = page.getByRole('link', { name: 'Oyster lunch' });
  await card.getByText('Beijing·Long Bar | Now').waitFor();
  await card.getByText('Under review').waitFor();

  await press(page, 'Publish Event');
  await name('Second supper');
  await page.goBack();
  await card.click();
  await press(page, 'Settings');
  await press(page, 'Edit Event');
  await reads(page, 'Long Bar');
  await page.getByRole('textbox', { name: 'Description' }).fill('Bring a friend');
  await press(page, 'Confirm');
  await reads(page, 'Event details modified.');
  await reads(page, 'Bring a friend');

  j.service.control.review({ approved: false, kind: 'party' });
  await page.goBack();
  await press(page, 'Publish Event');
  await reads(page, 'Second supper');
  await page.goBack();
  await page.goBack();
  await press(page, 'Events');
  await page.getByRole('tab', { name: 'My Events' }).click();
  await card.getByText('Oyster lunch (Not approved)').waitFor();
  expect(await card.getByText('In progress').count()).toBe(0);
});

test('a party that has changed dozens of times while the line was away is asked for a few times', async () => {
  const page = await j.signIn(leo);
  await page.getByRole('tab', { name: /^Discover/ }).click();
  await press(page, 'Events');
  const detail = page.waitForResponse(/\/api\/party\/\d+$/);
  await page.getByRole('link').first().click();
  const party = { ...(await (await detail).json()), name: 'Moved' };
  let asked = 0;
  page.on('request', (request) => {
    if (request.method() === 'GET' && request.url().includes('/api/party/')) asked += 1;
  });
  j.service.control.sockets(leo, 'refuse');
  j.service.control.sockets(leo, 'cut');
  for (let times = 0; times < 40; times++)
    j.service.control.event({ to: leo, event: 'party_changed', data: { party } });
  j.service.control.sockets(leo, 'accept');
  await expect.poll(() => j.service.control.waiting(leo), { timeout: 20_000 }).toEqual([]);
  await expect.poll(() => asked).toBeGreaterThan(0);
  expect(asked).toBeLessThan(10);
});

test('a party is published, approved, applied for, held and rewarded', async () => {
  const name = 'Tea at the harbour';
  const own = (id: string) => j.service.control.change(id, {});
  const [paid, earned] = [own(leo).diamond, own(woman).ticket];

  const host = await j.signIn(leo);
  await host.getByRole('tab', { name: /^Discover/ }).click();
  await host.getByText('Events', { exact: true }).click();
  await host.getByRole('button', { name: 'Publish Event' }).click();
  await host.getByRole('button', { name: /^Event Name/ }).click();
  await host.getByLabel('Event Name', { exact: true }).last().fill(name);
  await host.getByRole('button', { name: 'Save' }).click();
  await host.getByRole('button', { name: /^Time/ }).click();
  await host.getByText('Confirm', { exact: true }).click(); // now
  await host.getByRole('button', { name: /^Location/ }).click();
  await host.getByPlaceholder('Find a location').fill('Riverside');
  await host.keyboard.press('Enter');
  await host.getByText('Riverside Terrace', { exact: true }).last().click();
  await host.getByRole('button', { name: /^Event Reward/ }).click();
  await host.getByRole('radio', { name: /1000$/ }).click();
  await host.getByRole('button', { name: 'OK' }).click();
  await host.getByRole('button', { name: 'Post' }).click();
  await host.getByRole('link', { name }).waitFor();

  const guest = await j.signIn(woman, 'zh');
  await guest.getByRole('tab', { name: /^发现/ }).click();
  const parties = guest.getByText('聚会', { exact: true });
  await parties.click();
  await guest.getByRole('link').first().waitFor();
  expect(await guest.getByRole('link', { name }).count()).toBe(0);
  expect(j.service.control.review({ approved: true, user: leo })).toHaveLength(1);
  await guest.getByRole('button', { name: '返回' }).click();
  await parties.click();
  await guest.getByRole('link', { name }).click();
  await guest.getByText('我要报名').click();
  await guest.getByRole('button', { name: /^到场时间/ }).click();
  await guest.getByText('确定', { exact: true }).click();
  await guest.getByRole('textbox', { name: '留言' }).fill('带茶来');
  // The host has found a better place meanwhile.
  const moved = { location: 'Night Garden', city: '上海市', appoint_time: 0 };
  j.service.control.faults({ path: '/party/*', method: 'GET', status: 200, body: moved });
  await guest.getByRole('button', { name: '确认报名' }).click();
  await guest
    .getByRole('dialog')
    .getByText(/Night Garden/)
    .waitFor();
  await guest.getByRole('button', { name: '确认', exact: true }).click();
  await guest.getByText('申请已发送').last().waitFor();

  await host.getByRole('link', { name }).click();
  await host.getByText('Applications', { exact: true }).waitFor();
  await host.goBack();
  await host.getByRole('link', { name }).getByText('In progress').waitFor(); // no longer under review
  await host.getByRole('link', { name }).click();
  await host.getByText('Applications', { exact: true }).click();
  await host.getByText('带茶来').waitFor();
  await host.getByText('Accept', { exact: true }).click();
  await host.getByText('Accepted').waitFor();
  await guest.getByRole('link', { name }).last().getByText('报名成功').waitFor(); // though she only looks on
  await host.getByRole('button', { name: 'Return' }).click();
  await host.getByRole('button', { name: 'Chat', exact: true }).click();

  await guest.getByRole('link', { name }).last().click();
  await guest.getByRole('button', { name: '聊天' }).click();
  await guest.getByText('签到', { exact: true }).click();
  await host.getByText(/checked in$/).waitFor();
  await host.getByText('Send Hongbao', { exact: true }).click();
  await host.getByRole('button', { name: 'Send', exact: true }).click();

  await guest.getByText('聚会红包', { exact: true }).click();
  await guest.getByRole('dialog').getByRole('button', { name: '领取' }).click();
  await guest.getByText('￥100.00').first().waitFor();
  expect([own(leo).diamond, own(woman).ticket]).toEqual([paid - 1000, earned + 1000]);

  await guest.goBack();
  await guest.getByRole('link', { name }).last().click();
  await host.getByText('End Event', { exact: true }).click();
  await host.getByRole('button', { name: 'Confirm' }).click();
  await host.getByText('Event finished').waitFor();
  await guest.getByText('已结束', { exact: true }).last().waitFor(); // though she only looks on
});
