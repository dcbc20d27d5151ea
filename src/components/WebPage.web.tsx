import { useEffect, useRef } from 'react';
import { backButton } from '../platform/backButton';
import { settingsFile } from '../services/entrance/versions';
import { useLatest } from './useLatest';
import type { WebPageProps } from './WebPage';

/**
 * A frame doesn't tell whether its page came, and the page's own host can't be asked: the app may talk to the hosts of
 * its service only. This fails when there is no way to any of them.
 */
const reachService = () => fetch(settingsFile().url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store' });

/**
 * Whatever a frame has opened stays in the browser's history, and Back does nothing there. The window's own last step
 * lies before all of that: going there in the frame's name, once it has gone, leaves no press without an effect.
 */
function passOverFrame(): void {
  const stop = backButton.listen(() => {
    stop();
    return true;
  });
  const { navigation }: Partial<Window> = window; // older browsers have none
  // Under the loading box, that listens first.
  if (navigation) navigation.back().finished?.then(stop, stop);
  else stop();
}

/** A frame keeps its address to itself, so the page where it ends tells it by a message. It can't be led back. */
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
  useEffect(() => passOverFrame, []);
  const fail = useLatest(onError);
  useEffect(() => {
    reachService().catch(() => fail.current());
  }, []);
  return (
    <iframe ref={frame} src={url} title={new URL(url).host} onLoad={onLoad} style={{ flex: 1, border: 0 }} />
  );
}
