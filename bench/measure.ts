type Step = () => unknown;

async function time(run: Step, before: Step): Promise<number> {
  await before();
  const start = performance.now();
  await run();
  return performance.now() - start;
}

/**
 * Returns how many times as long `ours` takes as `bare`. The two run in turns, and the fastest run of each
 * counts: other work of the machine can only make a run slower.
 */
export async function timeRatio(
  bare: Step,
  ours: Step,
  { before = () => {}, runs = 25 }: { before?: Step; runs?: number } = {},
): Promise<number> {
  const times: [number, number][] = [];
  for (let run = 0; run < runs; run += 1) times.push([await time(bare, before), await time(ours, before)]);
  const fastest = (side: 0 | 1) => Math.min(...times.map((pair) => pair[side]));
  return fastest(1) / fastest(0);
}

/**
 * Writes a measurement straight to the standard output: Vitest would add lines to what `console.log` prints.
 */
export const print = (name: string, value: number, unit: string): void =>
  void process.stdout.write(`${name} ${Number(value.toPrecision(3))} ${unit}\n`);
