import { test } from 'vitest';
import { journey } from './browser';
import { press, swipe } from './hand';

const j = journey();
const leo = '10001';

test('the Messages tab lists conversations and friends, and is empty after the last deletion', async () => {
  for (let i = 0; i < 120; i++) j.service.control.message('10002', { to: leo, text: `Hello ${i}` });
  const page = await j.signIn(leo);
  await press(page.getByRole('tab', { name: /^Messages \(\d{3}\)/ }));
  await page.getByText('Hello 119').waitFor();

  await press(page.getByRole('tab', { name: 'Friends' }));
  await page.getByText('Friend Requests').waitFor();
  await page.getByText('Chloe Bennett').waitFor();

  await press(page.getByRole('tab', { name: 'Chats' }));
  for (const names = page.getByRole('button', { name: /^Delete / }); await names.count(); ) {
    const name = (await names.first().getAttribute('aria-label'))!;
    const { y, height } = (await names.first().boundingBox())!;
    const at = (x: number) => ({ x, y: y + height / 2 });
    await swipe(page, at(300), at(150)); // uncovers the button beside the row
    await press(names.first());
    await page.getByRole('button', { name, exact: true }).waitFor({ state: 'detached' });
  }
  await page.getByText('No chat history').waitFor();
});
