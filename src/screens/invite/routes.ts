import type { Id } from '../../api/types';
import { registerView } from '../../components/overlay/views';
import type { UserBase } from '../../models/user';
import type { Pages } from '../routes';

interface InvitePages {
  InvitePrize: undefined;
  MineInviter: undefined;
  InviterDetailScreen: { inviter_id: Id };
  InviteOtherScreen: undefined;
  WechatShareScreen: undefined;
  InviteRecordScreen: undefined;
  SecondInviteRecordScreen: {
    info: Pick<UserBase, 'id' | 'nickname' | 'avatar' | 'vip'> & { introduceId: Id };
  };
}
declare module '../../core/ui' {
  interface Routes extends InvitePages {}
}

registerView(
  'inviteQr',
  { load: () => import('./InviteQrOverlay') },
  { kind: 'pop', fill: true, backdrop: 0.8 },
);
registerView(
  'introduction',
  { load: () => import('./InvitationMessageAlertComponent') },
  { kind: 'pop', modal: true, animated: false, backdrop: 1, backdropColor: '#FFFFFF' },
);

export default {
  InvitePrize: { load: () => import('./InvitePrize') },
  MineInviter: { load: () => import('./MineInviter') },
  InviterDetailScreen: {
    load: () => import('./InviterDetailScreen'),
    id: ({ inviter_id }) => String(inviter_id),
  },
  InviteOtherScreen: { load: () => import('./InviteOtherScreen'), dark: true },
  WechatShareScreen: { load: () => import('./WechatShareScreen'), dark: true },
  InviteRecordScreen: { load: () => import('./InviteRecordScreen') },
  SecondInviteRecordScreen: {
    load: () => import('./SecondInviteRecordScreen'),
    id: ({ info }) => String(info.introduceId),
  },
} satisfies Pages<InvitePages>;
