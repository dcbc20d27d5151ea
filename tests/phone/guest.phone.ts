import { test } from 'vitest';
import { en } from '../../src/i18n/en';
import { freshWorlds, signIn } from './world';

freshWorlds();

test('a guest learns that something is for members only before he fills in a form', async () => {
  const me = await signIn('10043', { system: 'android' });
  await me.press(en.club);
  await me.press(en.createdNow);
  await me.see(en.touristConfirmContent1);
  await me.press(en.touristConfirmCancelString.trim());
  await me.press(en.discover);
  await me.press(en.lifestyle);
  await me.press('云栖江景餐厅');
  await me.press(/^支付订金/);
  await me.see(en.touristConfirmContent4);
});
