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

test.each<NodeJS.Signals>(['SIGTERM', 'SIGHUP', 'SIGKILL'])(
  'whatever npm start has started ends with it: %s',
  async (signal) => {
    const [app, service] = [await freePort(), await freePort()];
    const start = spawn(process.execPath, ['scripts/start.mjs'], {
      env: { ...process.env, NODE_ENV: 'development', APP_PORT: String(app), SERVICE_PORT: String(service) },
      stdio: 'ignore',
    });
    const both = async () => [await answers(app), await answers(service)];
    await vi.waitFor(async () => expect(await both()).toEqual([true, true]), {
      timeout: 50_000,
      interval: 200,
    });
    // Nobody else in the network has been let in.
    const outside = await addressInNetwork();
    if (outside)
      expect([await answers(app, outside), await answers(service, outside)]).toEqual([false, false]);
    start.kill(signal);
    await vi.waitFor(async () => expect(await both()).toEqual([false, false]), { timeout: 5000 });
    rmSync(`.data/service-${service}.json`, { force: true });
  },
  60_000,
);
