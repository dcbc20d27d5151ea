import { execSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, lstatSync, readFileSync, writeFileSync } from 'node:fs';

const marker = 'node_modules/.installed';
const wanted = () => createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');

/** npm itself would ask again for minutes. */
function isCutOff() {
  const { stderr } = spawnSync('npm', ['ping', '--fetch-retries=0'], { encoding: 'utf8' });
  return /\b(EAI_AGAIN|ENOTFOUND|ENETUNREACH|EHOSTUNREACH|ECONNREFUSED|ETIMEDOUT)\b/.test(stderr);
}

/** Packages, when there are none yet or the lock file has changed. A borrowed folder is its owner's business. */
export function installMissing() {
  const borrowed = existsSync('node_modules') && lstatSync('node_modules').isSymbolicLink();
  if (borrowed || (existsSync(marker) && readFileSync(marker, 'utf8') === wanted())) return;
  if (isCutOff()) {
    console.error('There is no way to the packages: connect this computer to the internet, and start again.');
    process.exit(1);
  }
  console.log('Installing packages: this takes some minutes …');
  // Some packages ask for a newer Node.js than they need, and each would warn of it.
  const { status } = spawnSync('npm', ['ci', '--loglevel=error'], { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1); // npm has said why
  writeFileSync(marker, wanted());
}

/** Their commands, and the packages of Debian that bring them. */
const browsers = {
  chromium: { commands: ['chromium', 'chromium-browser', 'google-chrome'], packages: 'chromium' },
  firefox: { commands: ['firefox-esr', 'firefox'], packages: 'firefox-esr' },
};

function pathOf({ commands }) {
  for (const command of commands) {
    const { status, stdout } = spawnSync('sh', ['-c', `command -v ${command}`], { encoding: 'utf8' });
    if (status === 0) return stdout.trim();
  }
}

/**
 * The path of a browser for the tests: the one that is there, or the system's package, which comes with fonts for
 * Chinese letters. Undefined where Playwright finds one of its own.
 */
export function installBrowser(name = 'chromium') {
  const browser = browsers[name];
  const found = pathOf(browser);
  if (found) return found;
  const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
  const fonts = 'fonts-noto-cjk fonts-noto-color-emoji';
  try {
    execSync(`${sudo}apt-get update && ${sudo}apt-get install -y ${browser.packages} ${fonts}`, {
      stdio: 'inherit',
    });
    return pathOf(browser);
  } catch {
    execSync(`npx playwright-core install --with-deps ${name}`, { stdio: 'inherit' });
  }
}
