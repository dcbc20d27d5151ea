import { createSocket } from 'node:dgram';

/**
 * This computer's address in its local network, or `undefined`. To connect a UDP socket sends nothing, but
 * has the system choose the address from which it would send.
 */
export function addressInNetwork() {
  const way = createSocket('udp4');
  return new Promise((resolve) => {
    way.on('error', () => resolve(undefined));
    way.connect(53, '1.1.1.1', (failure) => resolve(failure ? undefined : way.address().address));
  }).finally(() => way.close());
}
