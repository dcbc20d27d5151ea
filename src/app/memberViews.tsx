/** All that only members need, in one piece: what they see, and the stores and services below it. */
import LiveUpdate from '../screens/shell/LiveUpdate';
import { ConnectionPill } from './layers/ConnectionPill';
import { Snowfall } from './layers/Snowfall';
import { VideoCallLayer } from './layers/VideoCallLayer';
import { WorldChatEntry } from './layers/WorldChatEntry';

export * as members from './members';
export { Tabs } from './tabs/Tabs';

/** What lies over the pages of members: below what logic shows above the screens, or above that, too. */
export const layers = {
  low: () => (
    <>
      <WorldChatEntry />
      <ConnectionPill />
    </>
  ),
  high: () => (
    <>
      <VideoCallLayer />
      <Snowfall />
      <LiveUpdate />
    </>
  ),
};
