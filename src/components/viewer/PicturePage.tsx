import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { isRemote } from '../../services/file/remote';
import { Delayed } from '../Delayed';
import { RemotePicture } from '../RemotePicture';
import { Spinner } from '../Spinner';
import { centred, W } from '../theme';
import type { PageProps } from './types';

/**
 * A picture over the whole page: first the thumbnail that the list has shown already, then the large picture.
 */
export function PicturePage({ item, thumb = '', cacheType, onPicture }: PageProps) {
  const { file_url: url, fileType } = item;
  const [isThere, setThere] = useState(false);
  return (
    <View style={[StyleSheet.absoluteFill, centred]}>
      {isRemote(url) && thumb && (
        <RemotePicture uri={url} thumb={thumb} contentFit="contain" style={StyleSheet.absoluteFill} />
      )}
      <RemotePicture
        uri={url}
        thumb={fileType === FileType.Gif ? '' : config.imgSize.originalImgSuffix}
        contentFit="contain"
        allowDownscaling={false} // the member may zoom in
        cacheType={cacheType}
        style={StyleSheet.absoluteFill}
        onLoad={({ source }) => {
          setThere(true);
          onPicture(source);
        }}
      />
      {!isThere && (
        <Delayed by={500}>
          <Spinner size={36 * W} />
        </Delayed>
      )}
    </View>
  );
}
