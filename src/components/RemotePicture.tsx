import { Image, type ImageProps } from 'expo-image';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Asset, type AssetKey } from '../core/asset';
import { FileCacheType } from '../core/enums';
import { fileCache } from '../services/file/fileCache';
import { keepPicture } from '../services/file/keepPicture';
import { isRemote, requestable } from '../services/file/remote';
import { pictureFade } from './pictureFade';
import { colors } from './theme';
import { useRetries } from './useComeback';

interface Props extends Omit<ImageProps, 'source' | 'recyclingKey'> {
  uri: string | null | undefined;
  /** A thumbnail of `config.imgSize`, asked of the storage in place of the whole file. */
  thumb?: string;
  /** One of the app's own pictures, for whatever has none or whose picture doesn't come. */
  otherwise?: AssetKey;
  /** How long the phone keeps its copy. */
  cacheType?: FileCacheType;
}

const none: string[] = [];

/** The phone's copy, or else the address itself; the next of the two when one has failed. */
function sourceOf(address: string, failed: string[]): string | undefined {
  const sources = isRemote(address) ? [fileCache.get(address), requestable(address)] : [address];
  return sources.find((source) => source && !failed.includes(source)) ?? undefined;
}

/**
 * A picture from the service, or one of this phone. Once it has been seen, it comes from the phone. A recycled row
 * never shows the one before.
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
  // Chosen once: a copy that is made meanwhile must not draw the picture anew.
  const source = useMemo(() => sourceOf(address, failed), [address, failed]);
  const again = useCallback(() => setTrouble({ address, failed: none }), [address]);
  useRetries(address !== '' && source === undefined, again);
  const own = otherwise && uri !== undefined ? Asset[otherwise] : null; // undefined: nobody knows yet
  const isOwn = !source && own !== null;
  return (
    <Image
      // Made anew: after a failure, one that is there would go on showing nothing.
      key={String(isOwn)}
      // Stays while the picture is asked for once more.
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
        if (source && isRemote(source)) keepPicture(address, cacheType);
        onLoad?.(event);
      }}
      onError={async (event) => {
        if (!source) return;
        const all = [...failed, source];
        // Without a network, a copy helps that was not in memory yet.
        await fileCache.asyncGet(address).catch(() => null);
        setTrouble({ address, failed: all });
        if (!sourceOf(address, all)) onError?.(event);
      }}
    />
  );
}

const styles = StyleSheet.create({ empty: { backgroundColor: colors.night } });
