// Starts the local service and the app; needs nothing but Node.js and npm.
import { spawn } from 'node:child_process';
import { installMissing } from './install.mjs';

const servicePort = process.env.SERVICE_PORT ?? '8082';
const appPort = process.env.APP_PORT ?? '8081';
const service = `http://localhost:${servicePort}`;
const app = `http://localhost:${appPort}`;

installMissing();

const children = [];
function start(command, args, env) {
  const child = spawn(command, args, {
    stdio: ['ignore', 'pipe', 'inherit'],
    env: { ...process.env, ...env },
  });
  child.on('exit', (code) => stop(code ?? 1));
  children.push(child);
  return child;
}
function stop(code) {
  for (const child of children) child.kill();
  process.exit(code);
}
process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

async function answer(url) {
  for (;;) {
    const response = await fetch(url).catch(() => undefined);
    if (response?.ok) return response.text();
    await new Promise((later) => setTimeout(later, 250));
  }
}

// The service prints each SMS code that it "sends": a newcomer needs them to sign in.
start('npx', ['tsx', 'service/index.ts'], { SERVICE_PORT: servicePort }).stdout.pipe(process.stdout);
const members = JSON.parse(await answer(`${service}/control/members`));
const member = members.find(({ note }) => note.startsWith('the one to begin with')) ?? members[0];

start('npx', ['expo', 'start', '--port', appPort], {
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_PUBLIC_SERVICE: service,
}).stdout.resume();

const page = await answer(app);
for (const [, script] of page.matchAll(/<script[^>]+src="([^"]+)"/g)) await answer(new URL(script, app));

console.log(`\nCorvida is ready: ${app}`);
console.log(
  `Sign in as ${member.nickname}: ${member.area_code} ${member.mobile}, password ${member.password}`,
);
