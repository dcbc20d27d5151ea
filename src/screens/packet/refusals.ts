import type { Refusals } from '../../services/refusal/tellRefusal';

/** These end the matter: a packet that lies open closes. */
export const closing = ['Club Banned', 'First Day Limit', 'No Signin At The Party'];

/** Why a member may not open a packet. Where that is because of its state, `showResult` shows who has which share. */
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
