import { type AddressInfo, connect, createServer, type Socket } from 'node:net';

/** A middling phone line: 10 Mbit a second, and 40 ms until an answer begins to arrive. */
const bytesPerMillisecond = 1250;
const delay = 40;

/**
 * The address of a proxy whose connections all share that one line, those of workers as well: the browser's own way to
 * limit a page leaves them out.
 */
export function slowLine(): Promise<string> {
  let free = 0; // when the line has passed on what it was given

  async function arrive(from: Socket, to: Socket): Promise<void> {
    for await (const bytes of from) {
      free = Math.max(free, performance.now()) + bytes.length / bytesPerMillisecond;
      await new Promise((passed) => setTimeout(passed, free - performance.now()));
      setTimeout(() => to.write(bytes), delay);
    }
    setTimeout(() => to.end(), delay);
  }

  const server = createServer((browser) => {
    browser.on('error', () => {}); // it closes, too
    browser.once('data', () => {
      browser.write(Buffer.from([5, 0])); // nobody has to say who he is
      browser.once('data', (request) => {
        const nameEnd = 5 + request[4];
        const host = request.toString('latin1', 5, nameEnd);
        const service = connect(request.readUInt16BE(nameEnd), host);
        browser.write(Buffer.from([5, 0, 0, 1, 0, 0, 0, 0, 0, 0]));
        browser.pipe(service);
        browser.on('close', () => service.destroy()); // a page that was left takes no more of the line
        arrive(service, browser).catch(() => browser.destroy());
      });
    });
  });
  server.unref();
  return new Promise((ready) => {
    server.listen(0, '127.0.0.1', () =>
      ready(`socks5://127.0.0.1:${(server.address() as AddressInfo).port}`),
    );
  });
}
