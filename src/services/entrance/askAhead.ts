import { sendAhead, sendEarly } from '../../api/sending';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { settingsFile } from './versions';

/** Sends requests of every start early, so that their responses are there when they are needed. */
export function askAhead(): void {
  sendEarly(settingsFile());
  sendAhead(config.runTimeEnv, ['/users/get_area_code'], '');
}

/** Like `askAhead`, for the requests of a signed-in member. */
export function askAheadForMember(): void {
  createStores()
    .selfStore.askAhead(config.runTimeEnv)
    .catch(() => {}); // they are sent again when they are needed
}
