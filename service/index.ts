import { startService } from './service';

async function main() {
  const port = Number(process.env.SERVICE_PORT ?? 8082);
  const host = process.env.SERVICE_HOST || undefined;
  const service = await startService({ port, host, dataFile: `.data/service-${port}.json` });
  console.log(`The local service answers at ${service.url}`);

  for (const signal of ['SIGINT', 'SIGTERM'] as const)
    process.once(signal, async () => {
      await service.stop();
      process.exit(0);
    });
}

main().catch((failure: Error) => {
  console.error(`The local service can't start: ${failure.message}`);
  process.exit(1);
});
