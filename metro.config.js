const { createHash } = require('node:crypto');
const { readdirSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { noticesFor, releaseHosts } = require('./scripts/release.cjs');

const config = getDefaultConfig(__dirname);

// SQLite for browsers.
config.resolver.assetExts.push('wasm');

// Looks whether React Native still has something that new versions lack, and would bring all of it into a browser.
const curious = /@react-navigation\/stack\/.+\/InteractionManager\.js$/;
config.resolver.resolveRequest = (context, name, platform) =>
  curious.test(context.originModulePath)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

// In a browser, the modules of libraries run when something of them is first used: the sign-in page needs few of them.
// Our own run in the order of their imports, as some do something then.
const own = readdirSync(join(__dirname, 'src'), { recursive: true }).map((name) => [
  join(__dirname, 'src', name),
  true,
]);
config.transformer.getTransformOptions = async (_, { platform, dev }) => {
  if (!dev) releaseHosts();
  return {
    transform: {
      experimentalImportSupport: true,
      inlineRequires: platform === 'web' && !dev && { blockList: Object.fromEntries(own) },
    },
  };
};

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
 * pages that nobody has opened yet. Here it comes with the first page that needs it, and in two files: what Home needs,
 * and the rest. And what a start will ask for is fetched beside the app's first file, not after it: the texts and, where
 * a login is kept, all up to Home.
 */
const { customSerializer } = config.serializer;
const serialize = async (...input) => {
  const output = await customSerializer(...input);
  const shared = output.artifacts?.find(({ filename }) => /\/__common-[^/]+\.js$/.test(filename));
  if (!shared) return output;
  const later = output.artifacts.filter(({ type, metadata }) => type === 'js' && metadata.isAsync);
  if (later.some(({ source }) => source.includes(shared.filename)))
    throw new Error('Something that several pages need is also loaded by an import() of its own');

  const fileOf = (module) =>
    later.find(({ metadata }) => metadata.modulePaths.some((path) => path.endsWith(module)));
  const address = ({ filename }) => `/${filename}`;
  /** Named after its content, so that no cache brings an old one together with new files. */
  const named = (name, source, isAsync) => {
    const hash = createHash('md5').update(source).digest('hex');
    const filename = shared.filename.replace(/__common-.+/, `${name}-${hash}.js`);
    return { ...shared, filename, source, metadata: { ...shared.metadata, isAsync } };
  };

  const modules = modulesOf(shared);
  const neededBy = (...files) => {
    const needed = new Set(
      files.flatMap((file) => [...modulesOf(file).values()].flatMap(({ needs }) => needs)),
    );
    for (const id of needed) for (const next of modules.get(id)?.needs ?? []) needed.add(next);
    return [...modules.keys()].filter((id) => needed.has(id));
  };
  const home = [fileOf('/app/memberViews.tsx'), fileOf('/home/HomeScreen.tsx')];
  const ofHome = new Set(neededBy(...home));
  const codeOf = (isOfHome) =>
    [...modules].flatMap(([id, { code }]) => (ofHome.has(id) === isOfHome ? code : [])).join('');
  const parts = [named('__common', codeOf(true), true), named('__others', codeOf(false), true)];

  if (parts.reduce((sum, { source }) => sum + source.length, 0) !== shared.source.length)
    throw new Error('A module that several pages need has got lost');

  const database = fileOf('/expo-sqlite/web/worker.ts');
  const files = {
    shared: parts.map(address),
    alone: later.filter((file) => !neededBy(file).length).map(address),
    texts: { en: address(fileOf('/i18n/en/index.ts')), zh: address(fileOf('/i18n/zh/index.ts')) },
    home: home.map(address),
    database: [address(database), /\/assets\/[^"]+\.wasm/.exec(database.source)[0]],
  };
  const start = named('__start', `(${beforeOthers})(globalThis, ${JSON.stringify(files)});`, false);
  output.artifacts.splice(output.artifacts.indexOf(shared), 1, ...parts);
  for (const { metadata } of output.artifacts)
    metadata.requires = metadata.requires?.filter((name) => name !== shared.filename);
  const written = output.artifacts.flatMap(({ metadata }) => metadata.modulePaths ?? []);
  const beside = (filename, source) => ({ type: 'text', filename, source, metadata: {} });
  output.artifacts.unshift(start);
  output.artifacts.push(
    beside('NOTICE.md', noticesFor(written)),
    beside('hosts.json', JSON.stringify(releaseHosts())), // for scripts/build.mjs
  );
  return output;
};
config.serializer.customSerializer = Object.assign(serialize, customSerializer);

/** The modules in a file by their ids, with the ids of those that each needs. */
const modulesOf = ({ source }) =>
  new Map(
    source.split(/^(?=__d\()/m).flatMap((code) => {
      const [, id, needs] = /,\s*(\d+),\s*(\[[^[\]]*\]|\{[^{}]*\{[^{}]*\}\s*\})\);?\s*$/.exec(code) ?? [];
      if (!id) return [];
      const { paths, ...ids } = JSON.parse(needs);
      return [[id, { code, needs: Object.values(ids).map(String) }]];
    }),
  );

/** Runs in the browser, before the app: whoever sets the loader of pages gets one that brings along what they share. */
function beforeOthers(scope, { shared, alone, texts, home, database }) {
  let loader;
  // Who asks again for a file that neither came nor failed would only join those who wait: it needs another address. So
  // does a file in whose place the server has sent its page, which is no code.
  const patience = 30_000;
  const inVain = {};
  const addressOf = (path) => (inVain[path] ? `${path}?${inVain[path]}` : path);
  let noCode;
  scope.addEventListener('error', ({ filename }) => {
    noCode = filename;
  });
  const load = (path) =>
    new Promise((arrived, failed) => {
      const address = addressOf(path);
      const giveUp = () => {
        inVain[path] = (inVain[path] ?? 0) + 1;
        failed(new Error(`${path} does not come`));
      };
      const timer = scope.setTimeout(giveUp, patience);
      loader(address)
        .then(() => (noCode?.endsWith(address) ? giveUp() : arrived()), failed)
        .then(() => scope.clearTimeout(timer));
    });
  const sharedBy = (path) => (home.includes(path) ? shared.slice(0, 1) : shared);
  // A module that runs before all it needs is there has failed for good: what pages share comes first, though all of it
  // is on its way at once.
  const loadAll = async (path) => {
    if (!alone.includes(path)) {
      preload(addressOf(path));
      await Promise.all(sharedBy(path).map(load));
    }
    return load(path);
  };
  Object.defineProperty(scope, '__loadBundleAsync', {
    get: () => loader && loadAll,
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
    Promise.all([shared[0], ...home].map(preload))
      .then(() => Promise.all(database.map((file) => scope.fetch(file))))
      .catch(() => {});
    return define(...module);
  };
}

module.exports = config;
