import { createSocket } from 'node:dgram';

/**
 * Resolves to this computer's address in its local network, or to `undefined`. A UDP socket sends nothing
 * when it connects, but the system chooses the address from which it would send.
 */
export function addressInNetwork() {
  const socket = createSocket('udp4');
  return new Promise((resolve) => {
    socket.on('error', () => resolve(undefined));
    socket.connect(53, '1.1.1.1', (failure) => resolve(failure ? undefined : socket.address().address));
  }).finally(() => socket.close());
}
