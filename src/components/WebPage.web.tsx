import { useEffect, useRef } from 'react';
import { backButton } from '../platform/backButton';
import { settingsFile } from '../services/entrance/versions';
import { useLatest } from './useLatest';
import type { WebPageProps } from './WebPage';

/**
 * Rejects when the service can't be reached. An `iframe` doesn't report whether its page has loaded, and the
 * host of that page can't be requested: the app may only connect to the hosts of its service.
 */
const reachService = () => fetch(settingsFile().url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store' });

/**
 * Called when the `iframe` unmounts. Its pages stay in the browser's history, where a press of Back would do
 * nothing. `navigation.back()` skips them. The app would take this for a press of Back and close a page, so a
 * listener swallows the event.
 */
function skipFrameHistory(): void {
  const stop = backButton.listen(() => {
    stop();
    return true;
  });
  const { navigation }: Partial<Window> = window; // older browsers have no `navigation`
  // A newer listener, such as that of the loading box, may have swallowed the event instead of this one.
  // This one must be removed all the same.
  if (navigation) navigation.back().finished?.then(stop, stop);
  else stop();
}

/**
 * Shows a web page in an `iframe`, whose address the app can't read. `onAddress` is only called when the page
 * itself sends its address in a message, as the one after a payment does.
 */
export function WebPage({ url, onAddress, onLoad, onError }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const tell = useLatest(onAddress);
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow && typeof data === 'string') tell.current(data);
    };
    addEventListener('message', listen);
    return () => removeEventListener('message', listen);
  }, []);
  useEffect(() => skipFrameHistory, []);
  const fail = useLatest(onError);
  useEffect(() => {
    reachService().catch(() => fail.current());
  }, []);
  return (
    <iframe ref={frame} src={url} title={new URL(url).host} onLoad={onLoad} style={{ flex: 1, border: 0 }} />
  );
}
