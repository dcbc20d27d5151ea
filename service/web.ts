import type { FastifyInstance } from 'fastify';

const files = ['settings', 'test-setting', 'newBundle-settings', 'newBundle-test-setting'];

/** What the maker's web host holds beside the pages. */
export function webRoutes(server: FastifyInstance): void {
  // Every version of the app may enter. A fault with status 200 and a body serves another file.
  for (const file of files)
    server.get(`/quillfen_force_update/${file}.json`, async () => ({
      android: { '2.9.2': { available: true } },
      ios: { '2.9.2': { available: true } },
    }));

  // No newer code than the one that runs.
  server.get('/update/updateCheck', async () => ({ updateInfo: { isAvailable: false } }));
}
