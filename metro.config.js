const { createHash } = require('node:crypto');
const { readdirSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// SQLite for browsers.
config.resolver.assetExts.push('wasm');

// In a browser, the modules of libraries run when something of them is first used: the sign-in page needs few of them.
// Our own run in the order of their imports, as some do something then.
const own = readdirSync(join(__dirname, 'src'), { recursive: true }).map((name) => [
  join(__dirname, 'src', name),
  true,
]);
config.transformer.getTransformOptions = async (_, { platform, dev }) => ({
  transform: {
    experimentalImportSupport: true,
    inlineRequires: platform === 'web' && !dev && { blockList: Object.fromEntries(own) },
  },
});

// A build carries its settings inside the code: with other settings, yesterday's code must not come out of the cache.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

// Work trees may share one folder of packages through a link. The browser then asks for SQLite's worker at the
// place that the link points to, outside this tree.
const { rewriteRequestUrl } = config.server;
config.server.rewriteRequestUrl = (url) =>
  rewriteRequestUrl(url.replace(/^(https?:\/\/[^/]+)?\/[^?]+?\/node_modules\//, '$1/node_modules/'));

/**
 * In a browser's build, Metro gathers what several pages share in one file that every start waits for, most of it for
 * pages that nobody has opened yet. Here that file comes with the first page that needs it. And what a start will ask
 * for is fetched beside the app's first file, not after it: the texts and, where a login is kept, all up to Home.
 */
const { customSerializer } = config.serializer;
const serialize = async (...input) => {
  const output = await customSerializer(...input);
  const shared = output.artifacts?.find(({ filename }) => /\/__common-[^/]+\.js$/.test(filename));
  if (!shared) return output;
  const offered = new Set(modulesOf(shared).map(([id]) => id));
  const needsShared = (file) => modulesOf(file).some(([, needed]) => needed.some((id) => offered.has(id)));
  const later = output.artifacts.filter(({ type, metadata }) => type === 'js' && metadata.isAsync);
  const fileOf = (module) =>
    later.find(({ metadata }) => metadata.modulePaths.some((path) => path.endsWith(module)));
  const address = ({ filename }) => `/${filename}`;
  const database = fileOf('/expo-sqlite/web/worker.ts');
  const files = {
    shared: address(shared),
    alone: later.filter((file) => !needsShared(file)).map(address),
    texts: { en: address(fileOf('/i18n/en/index.ts')), zh: address(fileOf('/i18n/zh/index.ts')) },
    forMembers: [shared, fileOf('/app/memberViews.tsx'), fileOf('/home/HomeScreen.tsx')].map(address),
    database: [address(database), /\/assets\/[^"]+\.wasm/.exec(database.source)[0]],
  };

  shared.metadata.isAsync = true; // no script of the page any more
  const source = `(${beforeOthers})(globalThis, ${JSON.stringify(files)});`;
  // Named after its content, so that no cache brings an old one together with new files.
  const hash = createHash('md5').update(source).digest('hex');
  const filename = shared.filename.replace(/__common-.+/, `__start-${hash}.js`);
  output.artifacts.unshift({ ...shared, filename, source, metadata: { ...shared.metadata, isAsync: false } });
  return output;
};
config.serializer.customSerializer = Object.assign(serialize, customSerializer);

/** The id of each module in a file, and the ids of those that it needs. */
const modulesOf = ({ source }) =>
  [...source.matchAll(/,(\d+),\[([\d,\s]*)\]\);?$/gm)].map(([, id, needed]) => [id, needed.split(',')]);

/** Runs in the browser, before the app: whoever sets the loader of pages gets one that brings `shared` along. */
function beforeOthers(scope, { shared, alone, texts, forMembers, database }) {
  let loader;
  // Who asks again for a file that neither came nor failed would only join those who wait: it needs another address.
  const patience = 30_000;
  const inVain = {};
  const load = (path) =>
    new Promise((arrived, failed) => {
      const tries = inVain[path] ?? 0;
      loader(tries ? `${path}?${tries}` : path).then(arrived, failed);
      scope.setTimeout(() => {
        inVain[path] = tries + 1;
        failed(new Error(`${path} does not come`));
      }, patience);
    });

  let once;
  function loadShared() {
    once ??= load(shared).catch((failure) => {
      once = undefined;
      throw failure;
    });
    return once;
  }
  const loadBoth = (path) => Promise.all([load(path), alone.includes(path) || loadShared()]);
  Object.defineProperty(scope, '__loadBundleAsync', {
    get: () => loader && loadBoth,
    set(value) {
      loader = value;
    },
  });

  // A wrong guess costs a few kilobytes: the app itself decides about language and login.
  const { localStorage, navigator, document } = scope;
  const language = localStorage.getItem('lang') ?? navigator.language;
  const preload = (href) =>
    new Promise((onload) => {
      const link = document.createElement('link');
      document.head.append(
        Object.assign(link, { rel: 'preload', as: 'script', href, onload, onerror: onload }),
      );
    });
  preload(texts[language.slice(0, 2)] ?? texts.zh);
  if (localStorage.getItem('keychain:token') === null) return;
  // On a slow line, files that come together hold each other up: the rest follows when the app's first file is there
  // and defines its first module, while the browser is busy with it.
  const define = scope.__d;
  scope.__d = (...module) => {
    scope.__d = define;
    Promise.all(forMembers.map(preload))
      .then(() => Promise.all(database.map((file) => scope.fetch(file))))
      .catch(() => {});
    return define(...module);
  };
}

module.exports = config;
