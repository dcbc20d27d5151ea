import { execSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, lstatSync, readFileSync, writeFileSync } from 'node:fs';

const marker = 'node_modules/.installed';
const wanted = () => createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');

/** Packages, when there are none yet or the lock file has changed. A borrowed folder is its owner's business. */
export function installMissing() {
  const borrowed = existsSync('node_modules') && lstatSync('node_modules').isSymbolicLink();
  if (borrowed || (existsSync(marker) && readFileSync(marker, 'utf8') === wanted())) return;
  console.log('Installing packages …');
  execSync('npm ci', { stdio: 'inherit' });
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
