export const isRemote = (address: string): boolean => /^https?:\/\//i.test(address);

/** The storage's image commands are chained by a bar, which no address may hold as it is. */
export const requestable = (url: string): string =>
  url.replace(/\|iopcmd=.*$/s, (commands) => encodeURI(commands));
