import { afterEach, beforeEach } from 'vitest';
import type { Settings } from '../service/backend';
import { type Service, startService } from '../service/service';
import { type Client, newClient, type Options } from './client';

/** The service of the current test. */
export let service: Service;
const clients: Client[] = [];

/**
 * Call this once in a test file: every test gets a new service with the seeded data, and
 * its clients end with it.
 */
export function freshWorlds(settings?: Partial<Settings>): void {
  beforeEach(async () => {
    service = await startService({ port: 0, quiet: true, settings });
  });
  afterEach(async () => {
    for (const client of clients.splice(0)) client.kill();
    await service.stop();
  });
}

/** A client of the current test's service, ended after the test. */
export async function openClient(options?: Options): Promise<Client> {
  const client = await newClient(service, options);
  clients.push(client);
  return client;
}
