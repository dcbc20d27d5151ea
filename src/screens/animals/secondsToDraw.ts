import { nextServiceHour } from '../../utils/time/serviceTime';

const hour = 21;

/** From the service's time, in milliseconds, to the next draw. */
export const secondsToDraw = (time: number): number => (nextServiceHour(time, hour) - time) / 1000;
