import { type Browser, firefox } from 'playwright-core';

/** The part of Playwright that speaks to Firefox. It has no public name. */
interface Inside {
  _connection: {
    toImpl(browser: Browser): {
      _browserSession?: { send(command: string, details: object): Promise<unknown> };
    };
  };
}

const settings = {
  // A camera and a microphone that need no asking, and loudspeakers, which a server has none.
  'media.navigator.streams.fake': true,
  'media.navigator.permission.disabled': true,
  'media.cubeb.force_mock_context': true,
};

/** The system's own Firefox, or Playwright's where there is none. */
export async function launchFirefox(): Promise<Browser> {
  const executablePath = process.env.FIREFOX || undefined;
  const browser = await firefox.launch({
    channel: executablePath && 'moz-firefox',
    executablePath,
    firefoxUserPrefs: settings,
  });
  // Playwright chooses between light and dark for every window. Firefox 153 doesn't know that command, and no window opens.
  const session = (browser as unknown as Inside)._connection.toImpl(browser)._browserSession;
  const send = session?.send.bind(session);
  if (session && send)
    session.send = async (command, details) =>
      command === 'emulation.setMediaFeaturesOverride' ? {} : send(command, details);
  return browser;
}
