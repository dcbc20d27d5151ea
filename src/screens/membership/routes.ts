import type { MembershipCard } from '../../api/userApi';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

interface MembershipPages {
  BlackCardScreen: undefined;
  VipCodeScreen: undefined;
  AppRouteVipCodeScreen: { inAppRoute: boolean };
  ActivateCodeScreen: { cardData: MembershipCard };
  AppRouteActivateCodeScreen: { cardData: MembershipCard };
  RankPrivilegeScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends MembershipPages {}
}

registerView(
  'buyCards',
  { load: () => import('./BuyCardPanel') },
  { kind: 'pop', ofPage: true, fill: true, backdrop: 1 },
);

export default {
  BlackCardScreen: { load: () => import('./BlackCardScreen'), stacks: ['Register'] },
  VipCodeScreen: { load: () => import('./VipCodeScreen'), dark: true, stacks: ['Register'] },
  AppRouteVipCodeScreen: { load: () => import('./VipCodeScreen'), dark: true },
  ActivateCodeScreen: { load: () => import('./ActivateCodeScreen'), dark: true, stacks: ['Register'] },
  AppRouteActivateCodeScreen: { load: () => import('./ActivateCodeScreen'), dark: true },
  RankPrivilegeScreen: { load: () => import('./RankPrivilegeScreen') },
} satisfies Pages<MembershipPages>;
