import type { Fault } from '../service/faults';
import type { Service } from '../service/service';

/** The next answer to `route`, which is written as the service has it ("POST /gifts/send2"), goes wrong. */
export function spoil(service: Service, route: string, fault: Omit<Fault, 'path' | 'method'>): void {
  const [method, path] = route.split(' ');
  service.control.faults({ method, path, ...fault });
}

/** Something happens while the answer to `route` is out. What becomes of the work is still to come. */
export async function meanwhile<Result>(
  service: Service,
  route: string,
  work: () => Promise<Result>,
  happens: () => unknown,
): Promise<{ outcome: Promise<Result> }> {
  let answer = () => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const asked = new Promise<void>((resolve) => {
    const hold = () => {
      resolve();
      return held;
    };
    spoil(service, route, { hold });
  });
  const outcome = work();
  await Promise.race([asked, outcome.then(() => asked)]); // work that fails before it asks must not hang the test
  await happens();
  answer();
  return { outcome };
}
