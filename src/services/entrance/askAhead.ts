import { sendAhead, sendEarly } from '../../api/sending';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { settingsFile } from './versions';

/** What every start asks for. */
export function askAhead(): void {
  sendEarly(settingsFile());
  sendAhead(config.runTimeEnv, ['/users/get_area_code'], '');
}

/** What the start of a member asks for besides. */
export function askAheadForMember(): void {
  createStores()
    .selfStore.askAhead(config.runTimeEnv)
    .catch(() => {}); // then it is asked in its turn
}
