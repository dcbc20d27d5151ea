import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from './browser';
import { press, see, write } from './hand';

const j = journey();
const [leo, woman] = ['10001', '10030'];

const reads = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();

test('an event keeps the city of its place, and can be edited while another one is a draft', async () => {
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await press(page, 'Events');
  await press(page, 'Publish Event');

  const name = async (text: string) => {
    await press(page, /^Event Name/);
    await write(page.getByRole('textbox', { name: 'Event Name' }), text);
    await press(page, 'Save');
  };
  await name('Oyster lunch');
  await press(page, /^Time/);
  await press(page, 'Confirm'); // the preselected time is now
  await press(page, /^Event Reward/);
  await press(page.getByRole('radio', { name: 'X 1000', exact: true }));
  await press(page, 'OK');
  await press(page, /^Location/);
  await press(page, 'Shanghai');
  await press(page, 'Beijing');
  // A slow hand makes the app search more than once.
  j.service.control.faults({ path: '/location', status: 500, times: 99 });
  await write(page.getByRole('searchbox', { name: 'Find a location' }), 'Long');
  const again = page.getByRole('button', { name: 'Tap here to refresh' });
  await see(again); // a failed request must not look like "no results"
  j.service.control.noFaults();
  await press(again);
  await press(page, /^Long Bar/);
  // Leaving the search without a choice changes nothing.
  await press(page, /^Location/);
  await page.goBack();
  await press(page, 'Post');

  const card = page.getByRole('link', { name: 'Oyster lunch' });
  await card.getByText('Beijing·Long Bar | Now').waitFor();
  await card.getByText('Under review').waitFor();

  await press(page, 'Publish Event');
  await name('Second supper');
  await page.goBack();
  await press(card);
  await press(page, 'Settings');
  await press(page, 'Edit Event');
  await reads(page, 'Long Bar');
  await write(page.getByRole('textbox', { name: 'Description' }), 'Bring a friend');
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
  await press(page.getByRole('tab', { name: 'My Events' }));
  await card.getByText('Oyster lunch (Not approved)').waitFor();
  expect(await card.getByText('In progress').count()).toBe(0);
});

test('an event that changed many times during an absence is requested only a few times', async () => {
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Discover/ }));
  await press(page, 'Events');
  const detail = page.waitForResponse(/\/api\/party\/\d+$/);
  await press(page.getByRole('link').first());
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

test('an event goes from its publication to the reward of its guests', async () => {
  const name = 'Tea at the harbour';
  const own = (id: string) => j.service.control.change(id, {});
  const [paid, earned] = [own(leo).diamond, own(woman).ticket];

  const host = await j.signIn(leo);
  await press(host.getByRole('tab', { name: /^Discover/ }));
  await press(host.getByText('Events', { exact: true }));
  await press(host, 'Publish Event');
  await press(host, /^Event Name/);
  await write(host.getByLabel('Event Name', { exact: true }).last(), name);
  await press(host, 'Save');
  await press(host, /^Time/);
  await press(host.getByText('Confirm', { exact: true })); // the preselected time is now
  await press(host, /^Location/);
  await write(host.getByPlaceholder('Find a location'), 'Riverside');
  await host.keyboard.press('Enter');
  await press(host.getByText('Riverside Terrace', { exact: true }).last());
  await press(host, /^Event Reward/);
  await press(host.getByRole('radio', { name: /1000$/ }));
  await press(host, 'OK');
  await press(host, 'Post');
  await host.getByRole('link', { name }).waitFor();

  const guest = await j.signIn(woman, 'zh');
  await press(guest.getByRole('tab', { name: /^发现/ }));
  const parties = guest.getByText('聚会', { exact: true });
  await press(parties);
  await guest.getByRole('link').first().waitFor();
  expect(await guest.getByRole('link', { name }).count()).toBe(0);
  expect(j.service.control.review({ approved: true, user: leo })).toHaveLength(1);
  await press(guest, '返回');
  await press(parties);
  await press(guest.getByRole('link', { name }));
  await press(guest.getByText('我要报名'));
  await press(guest, /^到场时间/);
  await press(guest.getByText('确定', { exact: true }));
  await write(guest.getByRole('textbox', { name: '留言' }), '带茶来');
  // Meanwhile the host has moved the party to another place.
  const moved = { id: '1', location: 'Night Garden', city: '上海市', appoint_time: 0 };
  j.service.control.faults({ path: '/party/*', method: 'GET', status: 200, body: moved });
  await press(guest, '确认报名');
  await guest
    .getByRole('dialog')
    .getByText(/Night Garden/)
    .waitFor();
  await press(guest, '确认');
  await guest.getByText('申请已发送').last().waitFor();

  await press(host.getByRole('link', { name }));
  await host.getByText('Applications', { exact: true }).waitFor();
  await host.goBack();
  await host.getByRole('link', { name }).getByText('In progress').waitFor(); // the party's review is over
  await press(host.getByRole('link', { name }));
  await press(host.getByText('Applications', { exact: true }));
  await host.getByText('带茶来').waitFor();
  await press(host.getByText('Accept', { exact: true }));
  await host.getByText('Accepted').waitFor();
  // The guest's page is updated by itself.
  await guest.getByRole('link', { name }).last().getByText('报名成功').waitFor();
  await press(host, 'Return');
  await press(host, 'Chat');

  await press(guest.getByRole('link', { name }).last());
  await press(guest, '聊天');
  await press(guest.getByText('签到', { exact: true }));
  await host.getByText(/checked in$/).waitFor();
  await press(host.getByText('Send Hongbao', { exact: true }));
  await press(host, 'Send');

  const hongbao = guest.getByText('聚会红包', { exact: true });
  await see(hongbao);
  await press(hongbao);
  await press(guest.getByRole('dialog'), '领取');
  await guest.getByText('￥100.00').first().waitFor();
  expect([own(leo).diamond, own(woman).ticket]).toEqual([paid - 1000, earned + 1000]);

  await guest.goBack();
  await press(guest.getByRole('link', { name }).last());
  await press(host.getByText('End Event', { exact: true }));
  await press(host, 'Confirm');
  await host.getByText('Event finished').waitFor();
  await guest.getByText('已结束', { exact: true }).last().waitFor(); // the guest's page is updated by itself
});
