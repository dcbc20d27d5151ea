import { execSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';

const time = (file) => (existsSync(file) ? statSync(file).mtimeMs : 0);

/** Packages, when there are none yet or the lock file is newer than they are. */
export function installMissing() {
  if (time('node_modules/.package-lock.json') >= time('package-lock.json') - 1000) return;
  console.log('Installing packages …');
  execSync('npm ci', { stdio: 'inherit' });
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
