import { config } from '../../core/config';
import type { CallCandidate, CallDescription, IceServer } from '../../platform/calls/types';
import { socketEmit } from '../socket/socketEmit';

/** What two phones tell each other to connect. Each signal has one of these fields. */
export interface Exchange {
  sdp?: CallDescription;
  candidate?: CallCandidate | null;
  ready?: true;
  cameraOpenFlag?: boolean;
}

/** Sends a signal to the other phone. Resolves with servers for the connection, if there are any. */
export async function rtcSokcetEmit(event: string, to: string, clientData: object): Promise<IceServer[]> {
  const start = Date.now(); // unlike other clocks, it goes on while the phone sleeps
  const isWanted = () => Date.now() - start < config.socket.overtime;
  const answer = await socketEmit('rtc', { event, to, clientData }, { isWanted }).catch(() => undefined);
  if (answer === 's') return [];
  if (answer && typeof answer === 'object' && 'iceServers' in answer) return answer.iceServers as IceServer[];
  throw `socket ${event} error`;
}

/** Sends a signal without waiting for the response; failures are ignored. */
export const sendSignal = (event: string, to: string, clientData: object) =>
  void rtcSokcetEmit(event, to, clientData).catch(() => {});
