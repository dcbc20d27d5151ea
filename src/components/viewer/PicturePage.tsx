import { StyleSheet } from 'react-native';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { fileCache } from '../../services/file/fileCache';
import { isRemote, requestable } from '../../services/file/remote';
import { RemotePicture } from '../RemotePicture';
import type { PageProps } from './types';

/** The thumbnail that the list has shown already, until the large picture takes its place. */
export function PicturePage({ item: { file_url: url, fileType }, thumb = '', cacheType }: PageProps) {
  const small = url + thumb;
  return (
    <RemotePicture
      uri={url}
      thumb={fileType === FileType.Gif ? '' : config.imgSize.originalImgSuffix}
      placeholder={isRemote(url) && thumb ? { uri: fileCache.get(small) ?? requestable(small) } : undefined}
      placeholderContentFit="contain"
      contentFit="contain"
      cacheType={cacheType}
      style={StyleSheet.absoluteFill}
    />
  );
}
