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
 * Pages that an `iframe` has opened stay in the browser's history after it has gone, and a press of Back
 * would do nothing there. `navigation.back()` skips them: it returns to the last entry of the window itself.
 * The listener keeps the app from taking that for a press of Back. This is called when the frame unmounts.
 */
function skipFrameHistory(): void {
  const stop = backButton.listen(() => {
    stop();
    return true;
  });
  const { navigation }: Partial<Window> = window; // older browsers have no `navigation`
  // A newer listener, such as that of the loading box, may take this press of Back. The listener that this
  // function has added is therefore also removed when `back` has finished.
  if (navigation) navigation.back().finished?.then(stop, stop);
  else stop();
}

/**
 * The address of an `iframe` can't be read, so the last page in it sends it as a message. The frame can't go
 * back.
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
