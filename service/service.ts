import { dirname, join } from 'node:path';
import { Backend, type Settings } from './backend';
import { Clock } from './clock';
import { Control } from './control';
import { controlRoutes } from './controlRoutes';
import { doWhatIsDue } from './due';
import { Faults } from './faults';
import { httpServer } from './http';
import { mediaRoutes } from './media';
import { Post } from './post';
import { seedWorld } from './seed/world';
import { socketServer } from './socket';
import { Store } from './store';
import { supportRoutes } from './support';
import { Vault } from './vault';
import { webRoutes } from './web';

export interface Options {
  /** 0 takes any free port. */
  port: number;
  /** The machine's address in its network. Without it, phones in the network can't reach the service. */
  host?: string;
  /** Where the state is saved. Without a file, it is lost when the service ends. */
  dataFile?: string;
  /** Logs nothing; `control.sms` still returns SMS codes. */
  quiet?: boolean;
  settings?: Partial<Settings>;
}

/** Starts the service in this process. */
export async function startService({ port, host, dataFile, quiet, settings }: Options) {
  const clock = new Clock();
  const store = new Store(dataFile);
  const post = new Post(store, clock);
  const vault = new Vault(dataFile && join(dirname(dataFile), 'files'));
  const backend = new Backend(store, clock, post, vault, quiet ? () => {} : console.log);
  Object.assign(backend.settings, settings);
  const faults = new Faults();
  const control = new Control(backend, faults);

  const http = httpServer(backend, faults);
  controlRoutes(http, control);
  webRoutes(http, backend);
  mediaRoutes(http, backend);
  supportRoutes(http, backend);
  const sockets = socketServer(backend, http.server);
  const listening = new URL(await http.listen({ port, host: host ? '0.0.0.0' : '127.0.0.1' }));
  backend.url = `http://${host ?? 'localhost'}:${listening.port}`;
  store.moveTo(backend.url);

  if (store.isNew) seedWorld(backend);
  const due = setInterval(() => doWhatIsDue(backend), 1000);

  return {
    url: backend.url,
    control,
    async stop() {
      clearInterval(due);
      const closed = sockets.close();
      http.server.closeAllConnections(); // `close()` would wait for responses that simulated faults delay
      await closed;
      await http.close();
      store.save();
    },
  };
}

export type Service = Awaited<ReturnType<typeof startService>>;
