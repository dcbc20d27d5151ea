import { createStores } from '../../core/registry';
import type { VideoSession } from '../../models/call';
import type { CallCandidate, CallDescription, IceServer } from '../../platform/calls/types';
import type { Exchange } from '../../stores/call/VideoCallStore';
import { socketEmit } from '../socket/socketEmit';

/** Of quick changes of a camera, only the last is told. */
const REST = 500;

const store = () => createStores().videoCallStore;

export async function rtcSokcetEmit(
  event: string,
  to: string,
  clientData: object,
): Promise<{ iceServers?: IceServer[] }> {
  const answer = await socketEmit('rtc', { event, to, clientData }).catch(() => undefined);
  if (answer === 's') return {};
  if (answer && typeof answer === 'object' && 'iceServers' in answer)
    return answer as { iceServers: IceServer[] };
  throw `socket ${event} error`;
}

/** For what the other phone needn't confirm. */
export const tell = (event: string, to: string, clientData: object) =>
  void rtcSokcetEmit(event, to, clientData).catch(() => {});

export const exchange = ({ userId, id }: VideoSession, what: Omit<Exchange, 'sessionId'>) =>
  tell('exchange', userId, { sessionId: id, ...what });

/** Calls `act` with the last value when no other has followed for a while. */
function settled<Value>(act: (value: Value) => void): (value: Value) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (value) => {
    clearTimeout(timer);
    timer = setTimeout(() => act(value), REST);
  };
}

export const tellCamera = settled((session: VideoSession) => {
  if (store().isOpen(session)) exchange(session, { cameraOpenFlag: store().isOpenCamera });
});
export const showCamera = settled(
  ({ session, flag }: { session: VideoSession | undefined; flag: boolean }) => {
    if (store().isOpen(session)) store().setTargetShowCamera(flag);
  },
);

export const onCandidate = (session: VideoSession) => (candidate: CallCandidate | null) => {
  if (!store().isOpen(session)) return;
  if (session.isExchangeReady) exchange(session, { candidate });
  else if (candidate) store().candidateList.push(candidate);
};
export const onDescription = (session: VideoSession) => (sdp: CallDescription) => {
  if (!store().isOpen(session)) return;
  if (session.isExchangeReady) exchange(session, { sdp });
  else store().sdp = sdp;
};

/** The other phone can take what was kept back for it: first who I am, then how to reach me. */
export function handOver(session: VideoSession): void {
  const { sdp, candidateList } = store();
  if (sdp) exchange(session, { sdp });
  for (const candidate of candidateList) exchange(session, { candidate });
  store().sdp = undefined;
  store().candidateList = [];
  tellCamera(session);
}
