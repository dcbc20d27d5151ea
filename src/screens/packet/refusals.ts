import type { Refusals } from '../../services/refusal/tellRefusal';

/** The refusals after which the dialog that opens a packet closes. */
export const closing = ['Club Banned', 'First Day Limit', 'No Signin At The Party'];

/**
 * Returns what the member is told when a packet can't be opened. If the member has taken a share already,
 * `showResult` shows the shares instead.
 */
export const packetRefusals = (showResult: () => void): Refusals => ({
  'Can Not Receive Own Packet': 'notReceiveOwnPacket',
  'Not In Party': 'youIsThrowTheGroup',
  'Not For You': 'secretaryRedPacketNotForYouText',
  'Club Owner Limit': showResult,
  'Has Received Packet': showResult,
  'Not a secretary': showResult,
  'First Day Limit': { title: 'temporaryAcceptanceFailure', content: 'newClubMemberCanOpenDaily' },
  'No Signin At The Party': { title: 'pleaseSignIn', content: 'doNotSignIn', button: 'iKnow' },
  'Adventure Tasks Forwarded': {
    title: 'adventMutDeliverErrorTitle',
    content: 'adventMutDeliverErrorContent',
  },
});
