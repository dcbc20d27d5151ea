import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

registerView(
  'inviteQr',
  lazy(() => import('./InviteQrOverlay')),
  { kind: 'pop', fill: true, backdrop: 0.8 },
);
registerView(
  'inviteRules',
  lazy(() => import('./InvitePrizeRules')),
  { kind: 'pull', modal: true },
);
registerView(
  'introduction',
  lazy(() => import('./InvitationMessageAlertComponent')),
  { kind: 'pop', modal: true, animated: false, backdrop: 1, backdropColor: '#FFFFFF' },
);

export default {
  InvitePrize: { load: () => import('./InvitePrize') },
  MineInviter: { load: () => import('./MineInviter') },
  InviterDetailScreen: {
    load: () => import('./InviterDetailScreen'),
    id: ({ inviter_id }: { inviter_id: string }) => String(inviter_id),
  },
  InviteOtherScreen: { load: () => import('./InviteOtherScreen') },
  WechatShareScreen: { load: () => import('./WechatShareScreen') },
  InviteRecordScreen: { load: () => import('./InviteRecordScreen') },
  SecondInviteRecordScreen: { load: () => import('./SecondInviteRecordScreen') },
} satisfies Pages;
