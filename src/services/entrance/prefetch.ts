import { prefetch, prefetchPaths } from '../../api/sending';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { settingsFile } from './versions';

/** Sends requests of every start early, so that their responses are there when they are needed. */
export function prefetchForStart(): void {
  prefetch(settingsFile());
  prefetchPaths(config.runTimeEnv, ['/users/get_area_code'], '');
}

/** Like `prefetchForStart`, for the requests of a signed-in member. */
export function prefetchForMember(): void {
  createStores()
    .selfStore.prefetch(config.runTimeEnv)
    .catch(() => {}); // a failed request is sent again when its response is needed
}
