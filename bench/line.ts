import { type AddressInfo, connect, createServer, type Socket } from 'node:net';

/** An average mobile connection: 10 Mbit a second, and 40 ms of latency. */
const bytesPerMillisecond = 1250;
const delay = 40;

/**
 * Starts a SOCKS proxy that is as slow as an average mobile connection, and resolves to its address. All
 * connections share the line, also those of workers, which the browser's own throttling leaves out.
 */
export function slowLine(): Promise<string> {
  let freeAt = 0; // the time at which the line will have sent all bytes so far

  async function forward(from: Socket, to: Socket): Promise<void> {
    for await (const bytes of from) {
      freeAt = Math.max(freeAt, performance.now()) + bytes.length / bytesPerMillisecond;
      await new Promise((passed) => setTimeout(passed, freeAt - performance.now()));
      setTimeout(() => to.write(bytes), delay);
    }
    setTimeout(() => to.end(), delay);
  }

  const server = createServer((browser) => {
    browser.on('error', () => {}); // a "close" event follows each error
    browser.once('data', () => {
      browser.write(Buffer.from([5, 0])); // the proxy needs no authentication
      browser.once('data', (request) => {
        const nameEnd = 5 + request[4];
        const host = request.toString('latin1', 5, nameEnd);
        const service = connect(request.readUInt16BE(nameEnd), host);
        browser.write(Buffer.from([5, 0, 0, 1, 0, 0, 0, 0, 0, 0]));
        browser.pipe(service);
        browser.on('close', () => service.destroy()); // downloads of a closed page would slow down the next one
        forward(service, browser).catch(() => browser.destroy());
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
