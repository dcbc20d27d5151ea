import { expect, test } from 'vitest';
import { Device } from '../../service/testing/device';
import { journey } from './browser';
import { press } from './hand';

const j = journey();
const leo = '10001';
const yueran = '10002';

test('a deleted message disappears from the ticker at once, and from a phone that was offline', async () => {
  const page = await j.signIn(leo);
  await page.getByTestId('ticker').first().waitFor();
  await page.reload(); // only after the app's first start, the ticker shows older messages one by one
  const device = await Device.signIn(j.service, yueran);
  const line = await device.connect();
  const say = async (text: string): Promise<number> => {
    const msg = { id: text, msg_type: 1, msg: { text }, send_time: Date.now() };
    return (await line.emitWithAck('world msg2', { msg })).pos;
  };
  const remove = (pos: number) => j.service.control.world({ pos, status: 2 });
  const read = (text: string) => page.getByText(text, { exact: true });

  const rude = await say('Something rude');
  await read('Something rude').waitFor();
  remove(rude);
  await read('Something rude').waitFor({ state: 'detached' });

  const missed = await say('Something worse');
  await say('Good evening, everybody');
  await press(read('Good evening, everybody'));
  await page.getByRole('heading', { name: 'World Chat' }).waitFor();
  await read('Something worse').waitFor();
  expect(await read('Something rude').count()).toBe(0);

  j.service.control.sockets(leo, 'refuse');
  j.service.control.sockets(leo, 'cut');
  remove(missed);
  await page.waitForTimeout(500);
  j.service.control.sockets(leo, 'accept');
  await read('Something worse').waitFor({ state: 'detached' });
  await read('Good evening, everybody').waitFor();
  line.close();
});
