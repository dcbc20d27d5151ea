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

/**
 * Seeds the service's data anew at nine in the morning in China. For tests that would notice what happens by itself
 * every day: clubs get their task at midnight and their packets from noon on, and animals are drawn in the evening.
 * The phones' own clocks stay behind: tests take times for the service from `control.clock({}).now`.
 */
export function startInTheMorning(service: Service): void {
  goToTomorrow(service, 1);
  service.control.reset();
}
