import { prefetch, prefetchPaths } from '../../api/sending';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { settingsFile } from './versions';

/** Requests early what the app needs after every start. */
export function prefetchForStart(): void {
  prefetch(settingsFile());
  prefetchPaths(config.runTimeEnv, ['/users/get_area_code'], '');
}

/** Requests early what the app needs for a signed-in member after a start. */
export function prefetchForMember(): void {
  createStores()
    .selfStore.prefetch(config.runTimeEnv)
    .catch(() => {}); // a failed request is sent again when its response is needed
}
