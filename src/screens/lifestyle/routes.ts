import type { Id } from '../../api/types';
import { registerView } from '../../components/overlay/views';
import { TouristAuthType } from '../../core/enums';
import type { BookedMerchant } from '../../models/lifestyle';
import type { Pages } from '../routes';

interface LifestylePages {
  LifestyleMainScreen: undefined;
  LifestyleBrandDetailsScreen: { id: Id };
  /** `detailScreen`: opened from the merchant's own page, not from its card in the list. */
  CollectionScreen: { merchantId: Id; detailScreen?: boolean };
  ReserveScreen: { dataSource: BookedMerchant; type?: Id };
  MyLifestyleScreen: undefined;
}
declare module '../../core/ui' {
  interface Routes extends LifestylePages {}
}

registerView(
  'airportCoupon',
  { load: () => import('./AirportCouponDialog') },
  { kind: 'pop', backdrop: 0.8 },
);
registerView(
  'couponPicker',
  { load: () => import('./CouponPicker') },
  { kind: 'pull', ofPage: true, backdrop: 0.8 },
);

export default {
  LifestyleMainScreen: { load: () => import('./LifestyleMainScreen') },
  LifestyleBrandDetailsScreen: {
    load: () => import('./LifestyleBrandDetailsScreen'),
    id: ({ id }) => String(id),
  },
  CollectionScreen: { load: () => import('./CollectionScreen'), id: ({ merchantId }) => String(merchantId) },
  ReserveScreen: {
    load: () => import('./ReserveScreen'),
    id: ({ dataSource }) => String(dataSource.id),
    guestsHear: TouristAuthType.Lifestyle,
  },
  MyLifestyleScreen: { load: () => import('./MyLifestyleScreen') },
} satisfies Pages<LifestylePages>;
