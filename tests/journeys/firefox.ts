import { type Browser, firefox } from 'playwright-core';

/** Playwright's connection to Firefox, an internal module. */
interface Inside {
  _connection: {
    toImpl(browser: Browser): {
      _browserSession?: { send(command: string, details: object): Promise<unknown> };
    };
  };
}

const settings = {
  // A simulated camera and microphone without a permission prompt, and audio output on
  // machines that have none.
  'media.navigator.streams.fake': true,
  'media.navigator.permission.disabled': true,
  'media.cubeb.force_mock_context': true,
};

/** Starts the system's Firefox, or Playwright's own if there is none. */
export async function launchFirefox(): Promise<Browser> {
  const executablePath = process.env.FIREFOX || undefined;
  const browser = await firefox.launch({
    channel: executablePath && 'moz-firefox',
    executablePath,
    firefoxUserPrefs: settings,
  });
  // Leaves out Playwright's command that sets a new window's colour scheme: Firefox 153 doesn't know the
  // command, and no window would open.
  const session = (browser as unknown as Inside)._connection.toImpl(browser)._browserSession;
  const send = session?.send.bind(session);
  if (session && send)
    session.send = async (command, details) =>
      command === 'emulation.setMediaFeaturesOverride' ? {} : send(command, details);
  return browser;
}
