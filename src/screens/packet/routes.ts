import { lazy } from 'react';
import { registerView } from '../../components/overlay/views';
import type { Pages } from '../routes';

registerView(
  'openPacket',
  lazy(() => import('./OpenPacket')),
  { kind: 'pop', backdrop: 0.6 },
);

export default {
  PacketDetail: {
    load: () => import('./PacketDetailScreen'),
    id: ({ packetId }: { packetId: string }) => packetId,
  },
  SendPacket: { load: () => import('./SendPacketScreen') },
} satisfies Pages;
