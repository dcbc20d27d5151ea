import { createSocket } from 'node:dgram';

/** This computer's address in its network, if it is in one. To look for the way to another computer sends nothing. */
export function addressInNetwork() {
  const way = createSocket('udp4');
  return new Promise((resolve) => {
    way.on('error', () => resolve(undefined));
    way.connect(53, '1.1.1.1', (failure) => resolve(failure ? undefined : way.address().address));
  }).finally(() => way.close());
}
