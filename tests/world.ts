import { afterEach, beforeEach } from 'vitest';
import type { Settings } from '../service/backend';
import { type Service, startService } from '../service/service';
import { type Client, newClient, type Options } from './client';

/** The service of the test that runs. */
export let service: Service;
const clients: Client[] = [];

/** Called once in a file: each of its tests begins in the seeded world, and takes its phones with it when it ends. */
export function freshWorlds(settings?: Partial<Settings>): void {
  beforeEach(async () => {
    service = await startService({ port: 0, quiet: true, settings });
  });
  afterEach(async () => {
    for (const client of clients.splice(0)) client.kill();
    await service.stop();
  });
}

export async function openClient(options?: Options): Promise<Client> {
  const client = await newClient(service, options);
  clients.push(client);
  return client;
}
