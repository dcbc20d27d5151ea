import { persisted } from '../core/persisted';
import { device } from '../platform/device';
import { BaseApi } from './BaseApi';
import { installChannel } from './installChannel';

class TrackApi extends BaseApi {
  /** Reports each installation once, with the store or campaign that it came from. */
  trackOpenApp = async (): Promise<void> => {
    const track_type_id = await installChannel();
    if (!track_type_id || (await persisted.isOpeningCounted.get())) return;
    await this.get('/track/channe_link_count', { type: 5, track_type_id, device_no: device.facts().id });
    await persisted.isOpeningCounted.set(true);
  };
}

export const trackApi = new TrackApi();
