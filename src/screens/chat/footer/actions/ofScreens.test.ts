import { expect, test } from 'vitest';
import { offered } from '../more/action';
import type { ChatFooterProps } from '../props';
import ofScreens from './ofScreens';

const nothing = () => {};
const bar = { target: '7', sendText: () => true, sendAudioMsg: nothing };
const club = { ...bar, type: 'club', sendPacket: nothing, clickBJC: nothing, sendParty: nothing } as const;

test.each<[string, ChatFooterProps, string[]]>([
  ['a private chat without gifts and calls', { ...bar, type: 'private' }, []],
  [
    'a private chat',
    { ...bar, type: 'private', selectGift: nothing, sendWebRtc: nothing, sendPacket: nothing },
    ['realTimeVideo', 'gift'],
  ],
  ['a club for its members', club, ['redPacket', 'riskGame']],
  ['a club for its owner', { ...club, showSendParty: true }, ['redPacket', 'riskGame', 'createPartyTitle']],
  [
    'the world channel',
    { ...bar, type: 'world', worldQuestion: nothing, sendPacket: nothing },
    ['redPacket', 'matchGame'],
  ],
])('%s offers the actions that its screen has callbacks for', (_, screen, labels) => {
  expect(offered(ofScreens, screen).map(({ label }) => label)).toEqual(labels);
});
