import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey } from './browser';

const j = journey();
const leo = '10001';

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
  await page.getByRole('searchbox', { name: 'Find a location' }).fill('Long');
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
