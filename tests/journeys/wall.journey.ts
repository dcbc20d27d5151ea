import type { Page } from 'playwright-core';
import { test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { meanwhile } from '../meanwhile';
import { journey } from './browser';

const j = journey();

async function openWall(page: Page): Promise<void> {
  await page.getByRole('tab', { name: /^Discover/ }).click();
  await page.getByText('World Wall', { exact: true }).first().click();
}
const post = (page: Page) => page.getByRole('button', { name: 'Post', exact: true }).last().click();

test('whoever leaves the page while a post goes out loses neither its photo nor the page behind', async () => {
  const mine = await j.signIn('10030'); // the first post of a day is free
  await openWall(mine);
  await post(mine);
  const choosing = mine.waitForEvent('filechooser');
  await mine.getByText('Select Photos').click();
  const buffer = png(scene('street'), 600);
  await (await choosing).setFiles({ name: 'street.png', mimeType: 'image/png', buffer });
  await mine.getByRole('textbox').fill('Our street');

  await meanwhile(
    j.service,
    'POST /world_moment',
    () => post(mine),
    () => mine.goBack(),
  );
  await mine.getByText('Our street').waitFor();

  // Others see a post once its photo has arrived.
  const theirs = await j.signIn('10003');
  await openWall(theirs);
  await theirs.getByText('Our street').waitFor();
});
