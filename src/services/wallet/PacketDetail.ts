import { clubApi } from '../../api/clubApi';
import type { Id } from '../../api/types';
import { pageInFront, ui } from '../../core/ui';
import { oneAtATime } from '../../utils/oneAtATime';
import { underLoading } from '../overlay/underLoading';
import { tellRefusal } from '../refusal/tellRefusal';

const once = oneAtATime();

export const PacketDetail = {
  /** Opens a packet's page once there is something to show on it. Further calls meanwhile do nothing. */
  navigate: (packetId: Id, params?: { redPacketShareFlag?: boolean }): Promise<void> =>
    once(async () => {
      const isHere = pageInFront();
      try {
        const packetDetail = await underLoading(() => clubApi.getClubPacketDetail(packetId, 0, 20));
        const page = { ...params, packetId: String(packetId), packetDetail };
        if (isHere()) ui.open('PacketDetail', page);
      } catch (failure) {
        tellRefusal(failure);
      }
    }),
};
