import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

const sheet = { kind: 'pull', backdrop: 0.5 } as const;

registerView(
  'purchase',
  lazy(() => import('./Purchase')),
  sheet,
);
registerView(
  'largeRecharge',
  lazy(() => import('./LargeRecharge')),
  sheet,
);
registerView(
  'payChannels',
  lazy(() => import('./PayChannels')),
  sheet,
);
registerView(
  'payPage',
  lazy(() => import('./PayPage')),
  { kind: 'pull' },
);
registerView(
  'giftPicker',
  lazy(() => import('./GiftPicker')),
  sheet,
);
registerView(
  'exchangeOptions',
  lazy(() => import('./withdraw/ExchangeOptionSheet')),
  sheet,
);
registerView(
  'withdrawConfirm',
  lazy(() => import('./withdraw/WithdrawConfirmSheet')),
  { kind: 'pull', backdrop: 0.8 },
);
registerView(
  'wechatGroupShare',
  lazy(() => import('./withdraw/WechatGroupShareSheet')),
  sheet,
);
registerView(
  'diamondsArrival',
  lazy(() => import('./DiamondsArrival')),
  {
    kind: 'pop',
    fill: true,
    modal: true,
    animated: false,
    backdrop: 0.8,
  },
);

export default {
  SendGiftScreen: { load: () => import('./SendGiftScreen') },
  BigMoneyScreen: { load: () => import('./BigMoneyScreen') },
  MyAccountScreen: { load: () => import('./records/MyAccountScreen') },
  MyGiftScreen: { load: () => import('./records/MyGiftScreen') },
  MyGiftListScreen: { load: () => import('./records/MyGiftListScreen') },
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
} satisfies Pages;
