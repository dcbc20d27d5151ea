import { useEffect, useState } from 'react';
import { type FileCacheType, FileType } from '../../core/enums';
import { fileCache } from '../../services/file/fileCache';
import { escapedUrl, isRemote } from '../../services/file/remote';
import { useLatest } from '../useLatest';

/**
 * Returns what a player should play: the cached copy when there is one. Otherwise the film streams while a
 * copy is being made, which takes over if it is ready before the first picture is shown.
 */
export function useFilmSource(
  uri: string | null | undefined,
  cacheType: FileCacheType,
  isShown: () => boolean,
  onCached?: (cached: boolean) => void,
) {
  const [source, setSource] = useState(uri && !isRemote(uri) ? uri : undefined);
  const latest = useLatest({ isShown, onCached });

  useEffect(() => {
    if (!uri || !isRemote(uri)) return;
    let gone = false;
    const play = (address: string) => !gone && setSource(address);
    const load = async () => {
      const known = await fileCache.asyncGet(uri).catch(() => null);
      latest.current.onCached?.(known !== null);
      play(known ?? escapedUrl(uri));
      if (known) return;
      const copy = await fileCache.cache(uri, cacheType, FileType.Video);
      latest.current.onCached?.(true);
      if (copy && !latest.current.isShown()) play(copy);
    };
    load().catch(() => {}); // without a copy, the film goes on streaming
    return () => {
      gone = true;
    };
  }, [uri, cacheType]);

  const isCopy = source !== undefined && uri != null && isRemote(uri) && !isRemote(source);
  return { source, stream: () => setSource(escapedUrl(uri!)), isCopy };
}
