import { prefetch, prefetchPaths } from '../../api/sending';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { settingsFile } from './versions';

/** Sends the requests early that the app needs after every start. */
export function prefetchForStart(): void {
  prefetch(settingsFile());
  prefetchPaths(config.runTimeEnv, ['/users/get_area_code'], '');
}

/** Sends the requests early that the app needs after a signed-in member has started it. */
export function prefetchForMember(): void {
  createStores()
    .selfStore.prefetch(config.runTimeEnv)
    .catch(() => {}); // a failed request is sent again when its response is needed
}
