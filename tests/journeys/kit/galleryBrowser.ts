import { build } from 'esbuild';
import { chromium, type Page } from 'playwright-core';

const origin = 'http://kit.localhost';
const html = `<!doctype html><meta name="viewport" content="width=device-width">
<style>html, body, #root { height: 100%; margin: 0 } #root { display: flex }</style>
<div id="root"></div><script type="module" src="/stage.js"></script>`;

export interface GalleryBrowser {
  /**
   * Shows one section of the gallery in a phone-sized window. There is one window with a touch screen and one
   * without: in the same window, the browser needn't compile the code again.
   */
  open(section: string, device?: { hasTouch: boolean }): Promise<Page>;
  close(): Promise<void>;
}

/** Starts a browser for the gallery. Bundles only `stage.tsx`, not the whole app, which would take longer. */
export async function galleryBrowser(): Promise<GalleryBrowser> {
  const { outputFiles } = await build({
    entryPoints: ['tests/journeys/kit/stage.tsx'],
    outdir: '/',
    bundle: true,
    splitting: true,
    write: false,
    format: 'esm',
    jsx: 'automatic',
    logLevel: 'error',
    alias: { 'react-native': 'react-native-web' },
    conditions: ['react-native', 'browser'],
    mainFields: ['browser', 'module', 'main'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
    loader: { '.js': 'jsx', '.png': 'empty', '.jpg': 'empty', '.gif': 'empty', '.mp4': 'empty' },
    define: {
      __DEV__: 'false',
      global: 'globalThis',
      'process.env.NODE_ENV': '"production"',
      'process.env.EXPO_OS': '"web"',
      'process.env': '{}',
    },
  });
  const files = new Map(outputFiles.map(({ path, text }) => [path, text]));
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM || undefined });

  const windowOf = async (hasTouch: boolean): Promise<Page> => {
    const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch });
    await context.route(`${origin}/**`, (route) => {
      const file = files.get(new URL(route.request().url()).pathname);
      return route.fulfill(
        file === undefined
          ? { contentType: 'text/html', body: html }
          : { contentType: 'text/javascript', body: file },
      );
    });
    return context.newPage();
  };
  const windows = new Map<boolean, Page>();
  let visits = 0;

  return {
    async open(section, { hasTouch } = { hasTouch: true }) {
      const page = windows.get(hasTouch) ?? (await windowOf(hasTouch));
      windows.set(hasTouch, page);
      visits += 1;
      await page.goto(`${origin}/?${visits}#${encodeURIComponent(section)}`); // another address loads the page anew
      return page;
    },
    close: () => browser.close(),
  };
}
