import type { Fault } from '../service/faults';
import type { Service } from '../service/service';

/** Simulates a failure or a delay at the next request to `route`, for example "POST /gifts/send2". */
export function injectFault(service: Service, route: string, fault: Omit<Fault, 'path' | 'method'>): void {
  const [method, path] = route.split(' ');
  service.control.faults({ method, path, ...fault });
}

/**
 * Runs `work`, and holds the response to its request to `route` back until `happens` is done. Returns without
 * waiting for `work`: its promise is `outcome`.
 */
export async function meanwhile<Result>(
  service: Service,
  route: string,
  work: () => Promise<Result>,
  happens: () => unknown,
): Promise<{ outcome: Promise<Result> }> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const requested = new Promise<void>((resolve) => {
    const hold = () => {
      resolve();
      return released;
    };
    injectFault(service, route, { hold });
  });
  const outcome = work();
  // When `work` rejects before its request, so does this line; otherwise the test would hang.
  await Promise.race([requested, outcome.then(() => requested)]);
  await happens();
  release();
  return { outcome };
}
