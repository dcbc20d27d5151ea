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
} satisfies Pages;
