import { beforeEach, expect, test, vi } from 'vitest';
import { PayCallbackKey, TouristAuthType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { type DialogResult, installUi, type Ui } from '../../core/ui';
import { speak } from '../../i18n/testing';
import { pay } from '../spending/journal';
import { ActionSheetUtil } from './ActionSheetUtil';
import { ConfirmUtil } from './ConfirmUtil';
import { dialogOf } from './dialogOf';
import { OverlayUtil } from './OverlayUtil';
import type { PaySheet } from './views';

vi.mock('../spending/journal', () => ({ pay: vi.fn() }));

/** Everything that was shown, with the function that closes it. */
let shown: { view: string; props: Record<string, never>; close: () => void }[];
let toasts: string[][];
let paused: boolean[];
let answer: DialogResult['type'];
const settle = () => new Promise((done) => setTimeout(done));
const last = (view: string) => shown.findLast((one) => one.view === view)!;
const open = () => shown.map(({ view }) => view);

beforeEach(() => {
  for (const { close } of shown ?? []) close();
  [shown, toasts, paused, answer] = [[], [], [], 'confirm'];
  speak('en');
  const tourist = { isTourist: () => false };
  Object.assign(createStores(), {
    selfStore: tourist,
    renderStore: { setPauseVideo: (on: boolean) => paused.push(on) },
  });
  installUi({
    toast: (text: string, kind = 'danger') => void toasts.push([text, kind]),
    ask: async () => ({ type: answer, notShowAgain: false }),
    show(view: string, props: never) {
      let close = () => {};
      const gone = new Promise<void>((resolve) => {
        close = resolve;
      });
      shown.push({ view, props, close });
      return Object.assign(gone, { close });
    },
    open: (name: string) => void toasts.push([name]),
    hideKeyboard: () => {},
    removeToasts: () => {},
  } as unknown as Ui);
});

test('a dialog trims the spaces that some texts have for use beside others', () => {
  expect(dialogOf('leaveConfirmation', 'profileEditedHasNotBeenSaved', 'cancel', 'leave')).toMatchObject({
    title: 'Changes Not Saved',
    cancelString: 'Leave',
  });
});

test('the purchase panel opens once, and again only after it was closed', async () => {
  OverlayUtil.showPay();
  OverlayUtil.showPay();
  expect(open()).toEqual(['purchase']);

  last('purchase').close();
  await settle();
  OverlayUtil.showPay();
  expect(open()).toEqual(['purchase', 'purchase']);
});

test.each<[Awaited<ReturnType<typeof pay>>, string[][]]>([
  [{ paid: false, result: PayCallbackKey.PayCancel }, [['Transaction canceled', 'danger']]],
  [{ paid: true }, [['补款成功 Paid', 'success']]],
  [
    { paid: false, result: PayCallbackKey.uninstallWX },
    [['Transaction failed. WeChat not installed.', 'danger']],
  ],
  [{ paid: false }, []],
])('paying the rest for a table with the outcome %j shows its toast, if any', async (outcome, expected) => {
  vi.mocked(pay).mockResolvedValue(outcome);
  OverlayUtil.payFinalMoney('House', 10, 100, {});
  const { props, close } = last('payChannels');
  const { onPay, ...what } = props as unknown as PaySheet;
  expect(what).toMatchObject({ goods: 'House', actualMoney: 10, full_money: 100 });
  await onPay(what as PaySheet, 'alipay');
  close();
  await settle();
  expect(toasts).toEqual(expected);
});

test('the gift picker opens once, and again only after it was closed', async () => {
  const props = { receiver_id: '1', isFriend: true };
  OverlayUtil.toggleGift(true, props);
  OverlayUtil.toggleGift(true, props);
  last('giftPicker').close();
  await settle();
  OverlayUtil.toggleGift(true, props);
  expect(open()).toEqual(['giftPicker', 'giftPicker']);
});

test.each([
  [99, undefined, 'start'],
  [100, undefined, 'center'],
  [255, undefined, 'end'],
  [255, 'start', 'start'],
] as const)('the tip for a view at x = %s with align %s is aligned to its %s', (x, align, expected) => {
  OverlayUtil.showVipModal({ measureInWindow: (report) => report(x, 10, 20, 20) }, align);
  expect(last('vipUpgradeTip').props.align).toBe(expected);
});

test('a view that is not rendered gets no tip', () => {
  OverlayUtil.showVipModal(null);
  OverlayUtil.showTextPopover({ measureInWindow: (report) => report(NaN, NaN, NaN, NaN) }, 'text');
  expect(shown).toEqual([]);
});

test('a member does not see the prompt for guests', () => {
  expect(ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Friend, true)).toBe(false);
  expect(paused).toEqual([]);
});

test.each([
  ['cancel', []],
  ['confirm', ['buyCards']],
] as const)('videos pause until a guest who chose "%s" has closed the last panel', async (type, panels) => {
  answer = type;
  expect(ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common)).toBe(true);
  await settle();
  expect(open()).toEqual(panels);
  if (panels.length) {
    expect(paused).toEqual([true]);
    last('buyCards').close();
    await settle();
  }
  expect(paused).toEqual([true, false]);
});

test('an action sheet calls back with the chosen index, one past the last row for cancel', async () => {
  const heard: unknown[] = [];
  ActionSheetUtil.showActionSheet({ options: ['Save', 'Report'], buttonIndex: (index) => heard.push(index) });
  const { props } = last('actionSheet');
  (props.onChoose as (index: number) => void)(2);
  expect([props.cancel, heard]).toEqual([true, [2]]);
});
