/** The middle of several runs, in milliseconds: the first ones warm up, and other work disturbs some. */
export async function timed(run: () => unknown, before: () => unknown = () => {}, runs = 7): Promise<number> {
  const times: number[] = [];
  for (let index = 0; index < runs; index += 1) {
    await before();
    const start = performance.now();
    await run();
    times.push(performance.now() - start);
  }
  return times.sort((one, other) => one - other)[Math.floor(runs / 2)];
}

/** Past Vitest's own lines, which would cut it into pieces. */
export const print = (name: string, value: number, unit: string): void =>
  void process.stdout.write(`${name} ${Number(value.toPrecision(3))} ${unit}\n`);
