import { registerView } from '../../components/overlay/views';
import type { GiftItem } from '../../models/gift';
import type { Pages } from '../routes';

interface WalletPages {
  SendGiftScreen: { giftItem: GiftItem; isFriend: boolean; receiver_id: string };
  BigMoneyScreen: undefined;
  MyAccountScreen: undefined;
  MyGiftScreen: undefined;
  MyGiftListScreen: { type: 'send' | 'receive' };
  MyPacketListScreen: undefined;
  GetPacketListScreen: undefined;
  PurchaseHistoryScreen: undefined;
  GetPayScreen: undefined;
  GetAlipayScreen: undefined;
  /** "bind": the member has no account for payouts yet. "change": a new account replaces the existing one. */
  BindAlipayScreen: { type: 'bind' | 'change' };
  BindAlipayPassportScreen: { type: 'bind' | 'change' };
  AlipayListScreen: undefined;
  GetCodeScreen: undefined;
  WithdrawRatioScreen: undefined;
  UserIdentifyScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends WalletPages {}
}

const sheet = { kind: 'pull', ofPage: true, backdrop: 0.5 } as const;

registerView('purchase', { load: () => import('./Purchase') }, sheet);
registerView('largeRecharge', { load: () => import('./LargeRecharge') }, sheet);
registerView('payChannels', { load: () => import('./PayChannels') }, sheet);
registerView('payPage', { load: () => import('./PayPage') }, { kind: 'pull', fill: true });
registerView('giftPicker', { load: () => import('./GiftPicker') }, sheet);
registerView('exchangeOptions', { load: () => import('./withdraw/ExchangeOptionSheet') }, sheet);
registerView('withdrawConfirm', { load: () => import('./withdraw/WithdrawConfirmSheet') }, sheet);
registerView('wechatGroupShare', { load: () => import('./withdraw/WechatGroupShareSheet') }, sheet);
registerView(
  'diamondsArrival',
  { load: () => import('./DiamondsArrival') },
  {
    kind: 'pop',
    fill: true,
    animated: false,
    backdrop: 0.8,
  },
);

export default {
  SendGiftScreen: {
    load: () => import('./SendGiftScreen'),
    dark: true,
    id: ({ giftItem, receiver_id }) => `${giftItem.id} for ${receiver_id}`,
  },
  BigMoneyScreen: { load: () => import('./BigMoneyScreen') },
  MyAccountScreen: { load: () => import('./records/MyAccountScreen') },
  MyGiftScreen: { load: () => import('./records/MyGiftScreen') },
  MyGiftListScreen: { load: () => import('./records/MyGiftListScreen'), id: ({ type }) => type },
  MyPacketListScreen: { load: () => import('./records/MyPacketListScreen') },
  GetPacketListScreen: { load: () => import('./records/GetPacketListScreen') },
  PurchaseHistoryScreen: { load: () => import('./records/PurchaseHistoryScreen') },
  GetPayScreen: { load: () => import('./withdraw/GetPayScreen') },
  GetAlipayScreen: { load: () => import('./withdraw/GetAlipayScreen') },
  BindAlipayScreen: { load: () => import('./withdraw/BindAlipayScreen') },
  BindAlipayPassportScreen: { load: () => import('./withdraw/BindAlipayPassportScreen') },
  AlipayListScreen: { load: () => import('./withdraw/AlipayListScreen') },
  GetCodeScreen: { load: () => import('./withdraw/GetCodeScreen') },
  WithdrawRatioScreen: { load: () => import('./withdraw/WithdrawRatioScreen') },
  UserIdentifyScreen: { load: () => import('./withdraw/UserIdentifyScreen') },
} satisfies Pages<WalletPages>;
