import { createRequire } from 'node:module';

interface Icons {
  icons: Record<string, { body: string }>;
  aliases?: Record<string, { parent: string }>;
  width: number;
  height: number;
}

let collection: Icons | undefined;

/** A picture for a gift, from a free collection; the file is large, so it is read on first use. */
export function icon(name: string): string {
  collection ??= createRequire(__filename)('@iconify-json/fluent-emoji-flat/icons.json') as Icons;
  const { icons, aliases, width, height } = collection;
  const { body } = icons[name] ?? icons[aliases?.[name]?.parent ?? 'wrapped-gift'];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${body}</svg>`;
}
