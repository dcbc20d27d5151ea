import { clubApi } from '../../api/clubApi';
import type { Id } from '../../api/types';
import { pageInFront, ui } from '../../core/ui';
import { underLoading } from '../overlay/underLoading';
import { tellRefusal } from '../refusal/tellRefusal';

let isNavigating = false;
const rest = 1000;

export const PacketDetail = {
  /** Opens a packet's page once there is something to show on it. Further calls meanwhile do nothing. */
  async navigate(packetId: Id, params?: { redPacketShareFlag?: boolean }): Promise<void> {
    if (isNavigating) return;
    isNavigating = true;
    const isHere = pageInFront();
    try {
      const packetDetail = await underLoading(() => clubApi.getClubPacketDetail(packetId, 0, 20));
      if (isHere())
        ui.open(
          'PacketDetail',
          { ...params, packetId: String(packetId), packetDetail },
          `PacketDetail${packetId}`,
        );
    } catch (failure) {
      tellRefusal(failure, { 404: 'noLongerThere' });
    } finally {
      setTimeout(() => {
        isNavigating = false;
      }, rest);
    }
  },
};
