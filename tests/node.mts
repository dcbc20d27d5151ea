/** The Vite settings with which Node.js runs the app's sources, shared by all Vitest configurations. */
export const node = {
  // Modules of the platform layer have a `.node.ts` version beside those for phones and browsers.
  resolve: { extensions: ['.node.ts', '.ts', '.tsx', '.js', '.json'] },
  plugins: [
    {
      name: 'pictures are known by their paths',
      transform: (code: string, file: string) =>
        file.endsWith('core/asset/index.ts')
          ? code.replace(/require\(["'](?:\.\.\/)+assets\/([^"']+)["']\)/g, '({ uri: "$1" })')
          : undefined,
    },
  ],
};

/**
 * How many milliseconds a test waits for something before it fails. Only a busy machine needs nearly as long.
 */
export const patience = 15_000;
