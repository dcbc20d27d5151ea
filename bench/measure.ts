type Step = () => unknown;

async function time(run: Step, before: Step): Promise<number> {
  await before();
  const start = performance.now();
  await run();
  return performance.now() - start;
}

/**
 * How many times as long `ours` takes as `bare`. In turns, and of each the fastest run: whatever else the machine
 * does only ever adds to the others.
 */
export async function compared(
  bare: Step,
  ours: Step,
  { before = () => {}, runs = 25 }: { before?: Step; runs?: number } = {},
): Promise<number> {
  const times: [number, number][] = [];
  for (let run = 0; run < runs; run += 1) times.push([await time(bare, before), await time(ours, before)]);
  const fastest = (side: 0 | 1) => Math.min(...times.map((pair) => pair[side]));
  return fastest(1) / fastest(0);
}

/** Past Vitest's own lines, which would cut it into pieces. */
export const print = (name: string, value: number, unit: string): void =>
  void process.stdout.write(`${name} ${Number(value.toPrecision(3))} ${unit}\n`);
