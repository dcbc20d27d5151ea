/**
 * Everything that only members need, loaded as one chunk: their tabs and layers, and the stores and services
 * below them.
 */
import LiveUpdate from '../screens/shell/LiveUpdate';
import { ConnectionPill } from './layers/ConnectionPill';
import { Snowfall } from './layers/Snowfall';
import { VideoCallLayer } from './layers/VideoCallLayer';
import { WorldChatEntry } from './layers/WorldChatEntry';

export * as members from './members';
export { Tabs } from './tabs/Tabs';

/** Layers above the pages of members: `low` lies below dialogs and toasts, `high` above them. */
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
