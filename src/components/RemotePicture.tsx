import { Image, type ImageProps } from 'expo-image';
import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FileCacheType } from '../core/enums';
import { fileCache } from '../services/file/fileCache';
import { keepPicture } from '../services/file/keepPicture';
import { isRemote, requestable } from '../services/file/remote';
import { colors } from './theme';

interface Props extends Omit<ImageProps, 'source' | 'recyclingKey'> {
  uri: string | null | undefined;
  /** A thumbnail of `config.imgSize`, asked of the storage in place of the whole file. */
  thumb?: string;
  /** How long the phone keeps its copy. */
  cacheType?: FileCacheType;
}

/**
 * A picture from the service, or one of this phone. Once it has been seen, it comes from the phone. A recycled row
 * never shows the one before.
 */
export function RemotePicture({
  uri,
  thumb = '',
  cacheType = FileCacheType.Cache,
  style,
  onLoad,
  onError,
  ...rest
}: Props) {
  const address = uri && (isRemote(uri) ? uri + thumb : uri);
  const [lost, setLost] = useState<string>();
  // Asked once for each address: a copy that is made meanwhile must not draw the picture anew.
  const copy = useMemo(
    () => (address && isRemote(address) && address !== lost ? fileCache.get(address) : null),
    [address, lost],
  );
  return (
    <Image
      cachePolicy="memory-disk"
      contentFit="cover"
      transition={120}
      aria-hidden={!rest.alt}
      {...rest}
      source={address ? { uri: copy ?? requestable(address) } : null}
      recyclingKey={address ?? ''}
      style={[!address && styles.none, style]}
      onLoad={(event) => {
        if (address && isRemote(address) && !copy) keepPicture(address, cacheType);
        onLoad?.(event);
      }}
      onError={(event) => {
        if (copy && address) setLost(address);
        else onError?.(event);
      }}
    />
  );
}

const styles = StyleSheet.create({ none: { backgroundColor: colors.night } });
