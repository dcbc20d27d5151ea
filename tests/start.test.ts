import { spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { expect, test, vi } from 'vitest';
import { addressInNetwork } from '../scripts/network.mjs';

const freePort = () =>
  new Promise<number>((found) => {
    const server = createServer().listen(0, () => {
      const { port } = server.address() as { port: number };
      server.close(() => found(port));
    });
  });

const answers = (port: number, host = 'localhost') =>
  fetch(`http://${host}:${port}/favicon.ico`).then(
    () => true,
    () => false,
  );

const outside = await addressInNetwork();

test.each<[signal: NodeJS.Signals, ...more: string[]]>([
  ['SIGTERM'],
  ['SIGHUP', ...(outside ? ['phones', outside] : [])],
  ['SIGKILL'],
])(
  'all processes of `npm start` end with it, and other devices reach it only when asked for: %s',
  async (signal, ...more) => {
    const [app, service] = [await freePort(), await freePort()];
    const start = spawn(process.execPath, ['scripts/start.mjs', ...more], {
      env: { ...process.env, NODE_ENV: 'development', APP_PORT: String(app), SERVICE_PORT: String(service) },
      stdio: 'ignore',
    });
    const both = async () => [await answers(app), await answers(service)];
    await vi.waitFor(async () => expect(await both()).toEqual([true, true]), {
      timeout: 50_000,
      interval: 200,
    });
    const isForPhones = more.length > 0;
    if (outside)
      expect([await answers(app, outside), await answers(service, outside)]).toEqual([
        isForPhones,
        isForPhones,
      ]);
    start.kill(signal);
    await vi.waitFor(async () => expect(await both()).toEqual([false, false]), { timeout: 5000 });
    rmSync(`.data/service-${service}.json`, { force: true });
  },
  60_000,
);
