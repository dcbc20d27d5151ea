import { Image, type ImageProps } from 'expo-image';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Asset, type AssetKey } from '../core/asset';
import { FileCacheType } from '../core/enums';
import { cachePicture } from '../services/file/cachePicture';
import { fileCache } from '../services/file/fileCache';
import { escapedUrl, isRemote } from '../services/file/remote';
import { pictureFade } from './pictureFade';
import { colors } from './theme';
import { useAutoRetry } from './useRetryOnReconnect';

interface Props extends Omit<ImageProps, 'source' | 'recyclingKey'> {
  uri: string | null | undefined;
  /** The suffix of a thumbnail from `config.imgSize`, loaded in place of the whole file. */
  thumb?: string;
  /** One of the app's own pictures, shown when there is no address or the picture can't be loaded. */
  otherwise?: AssetKey;
  /** How long the phone keeps a copy of the picture. */
  cacheType?: FileCacheType;
}

const none: string[] = [];

/** Returns the first source of a picture that hasn't failed: the cached copy, then the address itself. */
function sourceOf(address: string, failed: string[]): string | undefined {
  const sources = isRemote(address) ? [fileCache.get(address), escapedUrl(address)] : [address];
  return sources.find((source) => source && !failed.includes(source)) ?? undefined;
}

/**
 * A picture from the service, or a file of this phone. Once loaded, a picture from the service is cached. A
 * recycled row never shows the picture of the row before.
 */
export function RemotePicture({
  uri,
  thumb = '',
  otherwise,
  cacheType = FileCacheType.Cache,
  style,
  onLoad,
  onError,
  ...rest
}: Props) {
  const address = uri ? uri + (isRemote(uri) ? thumb : '') : '';
  const [trouble, setTrouble] = useState({ address, failed: [] as string[] });
  const failed = trouble.address === address ? trouble.failed : none;
  // Memoized: when the shown picture gets cached, its source must not change, or it would load again.
  const source = useMemo(() => sourceOf(address, failed), [address, failed]);
  const again = useCallback(() => setTrouble({ address, failed: none }), [address]);
  useAutoRetry(address !== '' && source === undefined, again);
  const own = otherwise && uri !== undefined ? Asset[otherwise] : null; // `undefined`: the address isn't known yet
  const isOwn = !source && own !== null;
  return (
    <Image
      // Remounts the image when the fallback picture takes its place or leaves it: after a failure, the same
      // element would go on showing nothing.
      key={String(isOwn)}
      // The fallback picture stays visible while the remote one is loaded again.
      placeholder={failed === none && trouble.address === address ? own : null}
      placeholderContentFit="cover"
      cachePolicy="memory-disk"
      contentFit="cover"
      transition={pictureFade}
      aria-hidden={!rest.alt}
      {...rest}
      source={source ? { uri: source } : own}
      recyclingKey={address}
      style={[!address && styles.empty, style]}
      onLoad={(event) => {
        if (source && isRemote(source)) cachePicture(address, cacheType);
        onLoad?.(event);
      }}
      onError={async (event) => {
        if (!source) return;
        const all = [...failed, source];
        // There may be a copy on disk, which `sourceOf` finds once `asyncGet` has brought its path into
        // memory.
        await fileCache.asyncGet(address).catch(() => null);
        setTrouble({ address, failed: all });
        if (!sourceOf(address, all)) onError?.(event);
      }}
    />
  );
}

const styles = StyleSheet.create({ empty: { backgroundColor: colors.awaited } });
