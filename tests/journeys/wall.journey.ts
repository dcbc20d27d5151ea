import { expect, test } from 'vitest';
import { png } from '../../service/pictures/draw';
import { scene } from '../../service/pictures/scene';
import { journey } from './browser';

const j = journey();

test('whoever leaves the page while a post goes out loses neither its photo nor the page behind', async () => {
  const page = await j.signIn('10001');
  await page.getByRole('tab', { name: /^Discover/ }).click();
  await page.getByText('World Wall', { exact: true }).first().click();
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByText('Select Photos').click();
  const buffer = png(scene('street'), 600);
  await (await choosing).setFiles({ name: 'street.png', mimeType: 'image/png', buffer });
  await page.getByRole('textbox').fill('Our street');

  let answer = () => {};
  const isOut = new Promise<void>((asked) => {
    const hold = () => {
      asked();
      return new Promise<void>((resolve) => {
        answer = resolve;
      });
    };
    j.service.control.faults({ method: 'POST', path: '/world_moment', hold });
  });
  await page.getByRole('button', { name: 'Post', exact: true }).last().click();
  await isOut;
  await page.goBack();
  answer();

  const post = page.getByText('Our street').first();
  await post.waitFor();
  await expect.poll(() => page.getByText('World Wall').last().isVisible()).toBe(true);
});
