import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

registerView(
  'airportCoupon',
  lazy(() => import('./AirportCouponDialog')),
  { kind: 'pop', backdrop: 0.8 },
);
registerView(
  'couponPicker',
  lazy(() => import('./CouponPicker')),
  { kind: 'pull', backdrop: 0.8 },
);

export default {
  LifestyleMainScreen: { load: () => import('./LifestyleMainScreen') },
  LifestyleBrandDetailsScreen: {
    load: () => import('./LifestyleBrandDetailsScreen'),
    id: ({ id }: { id: string | number }) => String(id),
  },
  CollectionScreen: { load: () => import('./CollectionScreen') },
  ReserveScreen: { load: () => import('./ReserveScreen') },
  MyLifestyleScreen: { load: () => import('./MyLifestyleScreen') },
} satisfies Pages;
