/** How Node.js takes the app's sources: shared by all that runs them with Vitest. */
export const node = {
  // A module of the platform layer has a version for Node.js beside those for phones and browsers.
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

/** What a test waits for comes in milliseconds on a quiet machine, and in seconds on a busy one. */
export const patience = 15_000;
