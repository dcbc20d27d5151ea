import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

registerView(
  'buyCards',
  lazy(() => import('./BuyCardPanel')),
  { kind: 'pop', fill: true, backdrop: 1 },
);

export default {
  BlackCardScreen: { load: () => import('./BlackCardScreen') },
  VipCodeScreen: { load: () => import('./VipCodeScreen') },
  ActivateCodeScreen: { load: () => import('./ActivateCodeScreen') },
  RankPrivilegeScreen: { load: () => import('./RankPrivilegeScreen') },
} satisfies Pages;
