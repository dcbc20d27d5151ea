// npm start: starts the local service and the app. It needs only Node.js and npm.
// npm start phones: phones in the same network can use both, too.
// npm start phones 192.168.1.5: the same for a computer in several networks, with its address in one of them.
import { spawn } from 'node:child_process';
import { connect } from 'node:net';
import { installMissing } from './install.mjs';
import { addressInNetwork } from './network.mjs';

const servicePort = process.env.SERVICE_PORT ?? '8082';
const appPort = process.env.APP_PORT ?? '8081';
const service = `http://localhost:${servicePort}`;
const app = `http://localhost:${appPort}`;
const [audience, address] = process.argv.slice(2);
const isForPhones = audience === 'phones';
const host = isForPhones ? (address ?? (await addressInNetwork())) : 'localhost';
if (!host) {
  console.error('This computer is in no network where a phone could find it.');
  process.exit(1);
}
const ownService = `http://${host}:${servicePort}`;
/** The service that the app uses: the one that is started here, unless the shell names another one. */
const { EXPO_PUBLIC_SERVICE = ownService } = process.env;
const endWithParentModule = new URL('endWithParent.mjs', import.meta.url).href;

// Another program on one of the ports would be mistaken for the service or the app.
for (const [name, port] of Object.entries({ SERVICE_PORT: servicePort, APP_PORT: appPort }))
  if (await isTaken(port)) {
    console.error(
      `Something else answers on port ${port}. End it, or choose another port: ${name}=… npm start`,
    );
    process.exit(1);
  }

installMissing();

const children = new Set();
let result;
/**
 * Ends all child processes, and exits when the last one has ended. Each gets only one signal: at a second
 * one, the service would exit at once, in the middle of its work.
 */
function stop(code) {
  if (result === undefined)
    for (const child of children)
      try {
        process.kill(-child.pid);
      } catch {} // the process has just ended by itself
  result ??= code;
  if (!children.size) process.exit(result);
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => stop(0));
// npm forwards signals, but can't if it is killed itself. Then this process gets another parent.
const npm = process.ppid;
setInterval(() => process.ppid === npm || stop(0), 500).unref();

function isTaken(port) {
  const socket = connect(Number(port), 'localhost');
  return new Promise((resolve) => {
    socket.on('connect', () => resolve(true)).on('error', () => resolve(false));
  }).finally(() => socket.destroy());
}

/** Starts a script in a process group of its own, so that its child processes can be ended with it. */
function start(script, args, env) {
  const child = spawn(
    process.execPath,
    ['--import', endWithParentModule, `node_modules/${script}`, ...args],
    {
      detached: true,
      stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
      env: { ...process.env, ...env },
    },
  );
  children.add(child);
  child.on('exit', (code) => {
    children.delete(child);
    stop(code ?? 1);
  });
  return child;
}

/** Resolves as soon as a server responds. Status 500 counts: Expo sends it for code with a syntax error. */
async function responseFrom(url) {
  for (;;) {
    const response = await fetch(url).catch(() => undefined);
    if (response?.ok || response?.status === 500) return response;
    await new Promise((later) => setTimeout(later, 250));
  }
}

// The service prints SMS codes instead of sending them, so its output must be visible.
start('tsx/dist/cli.mjs', ['watch', '--clear-screen=false', 'service/index.ts'], {
  SERVICE_PORT: servicePort,
  SERVICE_HOST: isForPhones ? host : '',
}).stdout.pipe(process.stdout);
const members = await (await responseFrom(`${service}/control/members`)).json();
const member = members.find(({ note }) => note.startsWith('the one to begin with')) ?? members[0];

console.log('Building the app …');
start('expo/bin/cli', ['start', '--port', appPort, isForPhones ? '--lan' : '--localhost'], {
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1', // .env holds the settings of release builds
  EXPO_PUBLIC_SERVICE,
}).stdout.on('data', (output) => {
  // Of Expo's output, print only the errors in the code, without the parser's own stack trace.
  if (/\bERROR\b/.test(output)) process.stdout.write(String(output).replace(/^ +at .*\n?/gm, ''));
});

const page = await (await responseFrom(app)).text();
const scripts = [...page.matchAll(/<script[^>]+src="([^"]+)"/g)].map(([, script]) => new URL(script, app));
const built = await Promise.all(scripts.map(responseFrom));

console.log(`\nCorvida is ${built.every(({ ok }) => ok) ? 'ready' : 'broken, until that is mended'}: ${app}`);
console.log(
  EXPO_PUBLIC_SERVICE === ownService
    ? `Sign in as ${member.nickname}: ${member.area_code} ${member.mobile}, password ${member.password}`
    : `It asks ${EXPO_PUBLIC_SERVICE}, as EXPO_PUBLIC_SERVICE says, and not the local service.`,
);
if (isForPhones) {
  // `expo run` assumes the port 8081. If the app's server has another port, it would start a second server,
  // whose app wouldn't use the local service.
  const port = appPort === '8081' ? '' : ` --port ${appPort}`;
  console.log(
    `On phones, which find this computer at ${host}: npx expo run:android --device${port}, or run:ios --device${port}`,
  );
}
console.log(
  process.env.EXPO_PUBLIC_DEBUG === '1'
    ? "The developer's tools are behind the button “Debug”."
    : "With the developer's tools: EXPO_PUBLIC_DEBUG=1 npm start",
);
