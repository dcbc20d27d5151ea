import { worldChatApi } from '../../api/worldChatApi';
import { friendActions } from './actions/friends';
import { packetActions } from './actions/packets';
import { partyActions } from './actions/parties';
import { taskActions } from './actions/tasks';

/**
 * What members do with messages and conversations over the backend. Gifts, money and settings change on the
 * phone only when the service has agreed; every refusal reaches the caller.
 */
export const chatService = {
  ...friendActions,
  ...packetActions,
  ...taskActions,
  ...partyActions,

  /** `pos` is the place of the message in the world channel. */
  reportMsg: ({ pos }: { pos: number }) => worldChatApi.report(pos),
};
