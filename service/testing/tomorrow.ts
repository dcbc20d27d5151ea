import type { Service } from '../service';

/**
 * Moves the service's clock to this time of tomorrow, in UTC, for tests of what depends on the time of day. The
 * animals, for example, are drawn at 13:00, and shortly before, nobody can bet.
 */
export function goToTomorrow(service: Service, hour: number, minute = 0): void {
  const { now } = service.control.clock({});
  const day = 24 * 3_600_000;
  service.control.clock({ at: new Date(now + day).setUTCHours(hour, minute, 0, 0) });
}
