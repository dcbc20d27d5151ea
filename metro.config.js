const { createHash } = require('node:crypto');
const { readdirSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { noticesFor, releaseHosts } = require('./scripts/release.cjs');

const config = getDefaultConfig(__dirname);

// SQLite for browsers is a WebAssembly file.
config.resolver.assetExts.push('wasm');

// This module only looks whether React Native still exports `InteractionManager`. Its import of everything
// would put all of React Native into the bundle for browsers.
const interactionManager = /@react-navigation\/stack\/.+\/InteractionManager\.js$/;

// The library that converts films knows many formats that no phone or browser records. They are left out.
const converter = /\/mediabunny\/dist\/modules\//;
const unusedFormats = /\/(hls|mp3|mpeg-ts|wave)\/|\/(flac|ogg)-(de)?muxer/;

// Of the AAC encoder, this takes the file that finds that library in the global scope. With an import of it,
// Metro would put the library among the files that every page needs.
const aacEncoder = '@mediabunny/aac-encoder';

// SQLite's worker for browsers gets its file system from the app, which mends the library's.
const databaseFiles = '/wa-sqlite/AccessHandlePoolVFS';
const mendedFiles = join(__dirname, 'src/platform/database/steadyFiles.web.ts');
const libraryFiles = join(dirname(require.resolve('expo-sqlite/package.json')), 'web', `${databaseFiles}.js`);

config.resolver.resolveRequest = (context, name, platform) => {
  const { originModulePath: origin } = context;
  if (name.endsWith(databaseFiles))
    return { type: 'sourceFile', filePath: origin === mendedFiles ? libraryFiles : mendedFiles };
  if (interactionManager.test(origin) || (converter.test(origin) && unusedFormats.test(name)))
    return { type: 'empty' };
  if (name === aacEncoder)
    return { type: 'sourceFile', filePath: require.resolve(name).replace(/mjs$/, 'js') };
  return context.resolveRequest(context, name, platform);
};

// In browsers, a library's module runs when it is first used (inline requires): the sign-in page needs few of
// them. The app's own modules run in the order of their imports, because some have side effects.
const isOwn = Object.fromEntries(
  readdirSync(join(__dirname, 'src'), { recursive: true }).map((name) => [
    join(__dirname, 'src', name),
    true,
  ]),
);
config.transformer.getTransformOptions = async (_, { platform, dev }) => {
  if (!dev) releaseHosts();
  return {
    transform: {
      experimentalImportSupport: true,
      inlineRequires: platform === 'web' && !dev && { blockList: isOwn },
    },
  };
};

// Settings are compiled into the code. As a part of the cache key, they keep a build from reusing modules
// that were compiled with other settings.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

// Work trees may share one `node_modules` through a symbolic link. The browser then requests SQLite's worker
// by the path that the link points to, outside this tree.
const { rewriteRequestUrl } = config.server;
config.server.rewriteRequestUrl = (url) =>
  rewriteRequestUrl(url.replace(/^(https?:\/\/[^/]+)?\/[^?]+?\/node_modules\//, '$1/node_modules/'));

/**
 * For browsers, Metro puts the modules that several pages share into one file, `__common`. Every start waits
 * for it, though most of it belongs to pages that nobody has opened yet. This splits it into two files, the
 * modules that Home needs and the others, which are loaded with the first page that needs them.
 *
 * It also adds a script that preloads what a start is going to request, beside the app's first file instead
 * of after it: the texts and, where a login is stored, everything up to Home.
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
  /** A file named after the hash of its content, so that no cache combines an old one with new files. */
  const hashedFile = (name, source, isAsync) => {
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
  const homePaths = ['/app/memberViews.tsx', '/screens/home/HomeScreen.tsx'];
  const home = homePaths.map(fileOf);
  const neededByHome = new Set(neededBy(...home));
  const codeOf = (isOfHome) =>
    [...modules].flatMap(([id, { code }]) => (neededByHome.has(id) === isOfHome ? code : [])).join('');
  const parts = [hashedFile('__common', codeOf(true), true), hashedFile('__others', codeOf(false), true)];

  if (parts.reduce((sum, { source }) => sum + source.length, 0) !== shared.source.length)
    throw new Error('A module that several pages need has got lost');

  const database = fileOf('/expo-sqlite/web/worker.ts');
  const files = {
    shared: parts.map(address),
    alone: later.filter((file) => !neededBy(file).length).map(address),
    texts: { en: address(fileOf('/i18n/en/index.ts')), zh: address(fileOf('/i18n/zh/index.ts')) },
    home: Object.fromEntries(
      home.map((file, index) => {
        const isLater = (id) => modules.has(`${id}`) || modulesOf(file).has(`${id}`);
        return [address(file), runOrder(homePaths[index], ...input).filter(isLater)];
      }),
    ),
    database: [address(database), /\/assets\/[^"]+\.wasm/.exec(database.source)[0]],
  };
  const start = hashedFile('__start', `(${installPageLoader})(globalThis, ${JSON.stringify(files)});`, false);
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

/** The modules of a bundled file: their code and the ids of the modules that they need, by their own ids. */
const modulesOf = ({ source }) =>
  new Map(
    source.split(/^(?=__d\()/m).flatMap((code) => {
      const [, id, needs] = /,\s*(\d+),\s*(\[[^[\]]*\]|\{[^{}]*\{[^{}]*\}\s*\})\);?\s*$/.exec(code) ?? [];
      if (!id) return [];
      const { paths, ...ids } = JSON.parse(needs);
      return [[id, { code, needs: Object.values(ids).map(String) }]];
    }),
  );

/** The ids of a module and of all own modules that it needs, in the order in which they run. */
function runOrder(path, _entry, _preModules, { dependencies, transformOptions }, { createModuleId }) {
  const order = new Set();
  const visit = (path) => {
    for (const { absolutePath, data } of dependencies.get(path).dependencies.values())
      if (isOwn[absolutePath] && !data.data.asyncType && !order.has(absolutePath)) visit(absolutePath);
    order.add(path);
  };
  visit(join(__dirname, 'src', path));
  const { platform } = transformOptions;
  return [...order].map((path) => createModuleId(path, { platform, environment: 'client' }));
}

/**
 * Runs in the browser before the app. It wraps `__loadBundleAsync`, with which the app loads a page's file,
 * so that the files which pages share are loaded, too.
 */
function installPageLoader(scope, { shared, alone, texts, home, database }) {
  let loader;
  // The loader requests each address only once, and keeps the promise. To request a file again, the address
  // must change (`?1`, `?2` …). That is needed after a time-out, and when something else has come than the file,
  // which defines modules: the server's HTML page, or nothing, while the file is being uploaded. The loader takes
  // that for a success.
  const timeout = 30_000;
  const failures = {};
  const addressOf = (path) => (failures[path] ? `${path}?${failures[path]}` : path);
  const define = scope.__d;
  const defining = new Set();
  scope.__d = (...module) => {
    defining.add(scope.document.currentScript?.src);
    return define(...module);
  };
  const load = (path) =>
    new Promise((arrived, failed) => {
      const address = addressOf(path);
      const fail = () => {
        failures[path] = (failures[path] ?? 0) + 1;
        failed(new Error(`${path} does not come`));
      };
      const timer = scope.setTimeout(fail, timeout);
      loader(address)
        .then(() => (defining.has(new URL(address, scope.location).href) ? arrived() : fail()), failed)
        .then(() => scope.clearTimeout(timer));
    });
  const sharedBy = (path) => (path in home ? shared.slice(0, 1) : shared);
  // A module that runs before its dependencies are there has failed for good. So the shared files run first,
  // though all files are fetched at once.
  const loadAll = async (path) => {
    if (!alone.includes(path)) {
      preload(addressOf(path));
      await Promise.all(sharedBy(path).map(load));
    }
    await load(path);
    await runInSlices(home[path] ?? []);
  };
  // All modules that Home needs take a slow phone up to half a second. So that it can handle a touch meanwhile,
  // they run one by one, with a pause every few milliseconds.
  const runInSlices = async (modules) => {
    let start = scope.performance.now();
    for (const id of modules) {
      scope.__r(id);
      if (scope.performance.now() - start < 8) continue;
      await new Promise(nextTask);
      start = scope.performance.now();
    }
  };
  const nextTask = (run) => {
    const { port1, port2 } = new scope.MessageChannel();
    port1.onmessage = run;
    port2.postMessage(undefined);
  };
  Object.defineProperty(scope, '__loadBundleAsync', {
    get: () => loader && loadAll,
    set(value) {
      loader = value;
    },
  });

  // The files to preload depend on the language and the login, which are only guessed here. A wrong guess
  // costs a few kilobytes.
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
  // On a slow line, parallel downloads delay each other. Home's files are therefore preloaded only when the
  // app's first file has arrived: it then defines its first module with `__d`.
  const defineNext = scope.__d;
  scope.__d = (...module) => {
    scope.__d = defineNext;
    Promise.all([shared[0], ...Object.keys(home)].map(preload))
      .then(() => Promise.all(database.map((file) => scope.fetch(file))))
      .catch(() => {});
    return defineNext(...module);
  };
}

module.exports = config;
