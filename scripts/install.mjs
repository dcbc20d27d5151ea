import { execSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, lstatSync, readFileSync, writeFileSync } from 'node:fs';

const marker = 'node_modules/.installed';
const wanted = () => createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');

/** Whether the package registry can't be reached. `npm ci` would retry for minutes before it says so. */
function isOffline() {
  const { stderr } = spawnSync('npm', ['ping', '--fetch-retries=0'], { encoding: 'utf8' });
  return /\b(EAI_AGAIN|ENOTFOUND|ENETUNREACH|EHOSTUNREACH|ECONNREFUSED|ETIMEDOUT)\b/.test(stderr);
}

/**
 * Installs the packages when there are none yet or the lock file has changed. Where `node_modules` is a
 * symbolic link, it belongs to another checkout and stays as it is.
 */
export function installMissing() {
  const isLink = existsSync('node_modules') && lstatSync('node_modules').isSymbolicLink();
  if (isLink || (existsSync(marker) && readFileSync(marker, 'utf8') === wanted())) return;
  if (isOffline()) {
    console.error('There is no way to the packages: connect this computer to the internet, and start again.');
    process.exit(1);
  }
  console.log('Installing packages: this takes some minutes …');
  // Some packages ask for a newer Node.js than they need, and each would warn of it.
  const { status } = spawnSync('npm', ['ci', '--loglevel=error'], { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1); // npm has said why
  writeFileSync(marker, wanted());
}

/**
 * Builds the SQLite that stands for the phone's one in Node.js. Where its ready-made file can't be downloaded,
 * compiling it takes longer than installing all packages, and only tests and benchmarks need it. So npm leaves
 * it out (`allowScripts` in `package.json`).
 */
export function installSqlite() {
  const folder = 'node_modules/better-sqlite3';
  if (existsSync(`${folder}/build/Release/better_sqlite3.node`)) return;
  console.log('Installing SQLite for the tests …');
  const { status, stdout, stderr } = spawnSync('npm', ['run', 'install', '--prefix', folder], {
    encoding: 'utf8',
    env: { ...process.env, JOBS: 'max' },
  });
  if (status !== 0) throw new Error(`SQLite for Node.js can't be installed:\n${stdout}${stderr}`);
}

/**
 * The browsers that tests run in: their commands, and the Debian packages that contain them. A new page of the
 * headless shell takes a third of the work that Chromium's takes.
 */
const browsers = {
  chromium: {
    commands: ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'],
    packages: 'chromium-headless-shell',
  },
  // With libavcodec, Firefox plays MP4 films.
  firefox: { commands: ['firefox-esr', 'firefox'], packages: 'firefox-esr libavcodec-extra' },
};

function pathOf({ commands }) {
  for (const command of commands) {
    const { status, stdout } = spawnSync('sh', ['-c', `command -v ${command}`], { encoding: 'utf8' });
    if (status === 0) return stdout.trim();
  }
}

/**
 * Returns the path of a browser for the tests. If there is none, this installs the system's package, with
 * fonts for Chinese. If that fails, Playwright downloads a browser, and this returns `undefined`: Playwright
 * finds its own browser without a path.
 */
export function installBrowser(name = 'chromium') {
  const browser = browsers[name];
  const found = pathOf(browser);
  if (found) return found;
  const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
  const fonts = 'fonts-liberation fonts-noto-cjk fonts-noto-color-emoji';
  // What browsers only recommend are printers, a desktop's services and another hundred packages.
  const install = `${sudo}apt-get install -y --no-install-recommends`;
  try {
    execSync(`${sudo}apt-get update && ${install} ${browser.packages} ${fonts}`, { stdio: 'inherit' });
    return pathOf(browser);
  } catch {
    execSync(`npx playwright-core install --with-deps ${name}`, { stdio: 'inherit' });
  }
}
