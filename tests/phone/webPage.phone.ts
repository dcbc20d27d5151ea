import { expect, test } from 'vitest';
import type { Ui } from '../../src/core/ui';
import { freshWorlds, signIn } from './world';

freshWorlds();

test("a payment page opens the bank's app, where the member confirms the payment", async () => {
  const me = await signIn('10001', { system: 'ios' });
  const bank = 'https://bank.example/';
  me.phone.exported<Ui>('ui').show('payPage', { url: bank, frontURL: 'https://shop.example', onReturn() {} });
  const page = await me.until('The web view', () => me.seen().find(({ name }) => name === 'RNCWebView'));
  for (const url of [bank, 'bankapp://confirm?payment=7'])
    me.phone.window.emit(page, 'topShouldStartLoadWithRequest', { url, lockIdentifier: 1 });
  expect(me.phone.opened).toEqual(['bankapp://confirm?payment=7']);
});
