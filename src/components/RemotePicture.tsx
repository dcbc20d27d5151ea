import { Image, type ImageProps } from 'expo-image';

interface Props extends Omit<ImageProps, 'source' | 'recyclingKey'> {
  uri: string | undefined;
  /** A thumbnail of `config.imgSize`, asked of the storage in place of the whole file. */
  thumb?: string;
}

const isRemote = (uri: string) => /^https?:/.test(uri);

/** A picture from the service. It is kept on the phone; a recycled row never shows the one before. */
export function RemotePicture({ uri, thumb = '', ...rest }: Props) {
  const address = uri && (isRemote(uri) ? uri + thumb : uri);
  return (
    <Image
      cachePolicy="memory-disk"
      contentFit="cover"
      transition={120}
      aria-hidden={!rest.alt}
      {...rest}
      source={address ? { uri: address } : null}
      recyclingKey={address ?? ''}
    />
  );
}
