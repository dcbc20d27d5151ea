export const isRemote = (address: string): boolean => /^https?:\/\//i.test(address);

/** Escapes the storage's image commands: they are joined by a `|`, which an address can't contain. */
export const escapedUrl = (url: string): string =>
  url.replace(/\|iopcmd=.*$/s, (commands) => encodeURI(commands));
