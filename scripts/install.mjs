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

/** A browser for the tests, and fonts with Chinese letters: from the system's packages, or else Playwright's own. */
export function installBrowser() {
  const found = ['chromium', 'chromium-browser', 'google-chrome'].find((name) => {
    try {
      return execSync(`command -v ${name}`, { stdio: 'pipe' }).length > 0;
    } catch {
      return false;
    }
  });
  if (found) return execSync(`command -v ${found}`).toString().trim();
  const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
  try {
    execSync(
      `${sudo}apt-get update && ${sudo}apt-get install -y chromium fonts-noto-cjk fonts-noto-color-emoji`,
      { stdio: 'inherit' },
    );
    return execSync('command -v chromium').toString().trim();
  } catch {
    execSync('npx playwright-core install --with-deps chromium', { stdio: 'inherit' });
    return undefined; // Playwright finds its own
  }
}
