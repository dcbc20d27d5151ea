import { expect, test } from 'vitest';
import { journey } from './browser';

const j = journey();

test('a second tab waits until the first is closed, and then continues as the same member', async () => {
  const first = await j.signIn('10001');
  const second = await first.context().newPage();
  await second.goto(first.url());
  await second.getByText('Corvida is open elsewhere').waitFor();

  await first.close();
  await second.getByRole('tab', { name: /^Messages/ }).waitFor();
  expect(await second.getByText('Corvida is open elsewhere').count()).toBe(0);
});
