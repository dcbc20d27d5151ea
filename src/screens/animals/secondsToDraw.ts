const hour = 21;

/** From the service's time, in milliseconds, to the next draw. */
export function secondsToDraw(time: number): number {
  const draw = new Date(time);
  if (draw.getHours() >= hour) draw.setDate(draw.getDate() + 1);
  draw.setHours(hour, 0, 0, 0);
  return (draw.getTime() - time) / 1000;
}
