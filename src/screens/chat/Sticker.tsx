import { GifFrameImage } from '../../components/GifFrameImage';
import { RemotePicture } from '../../components/RemotePicture';
import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import type { EmojItem } from '../../models/chat';

interface Props {
  item: EmojItem;
  size: number;
  /**
   * True to show the sticker's original file, animated. Otherwise a GIF shows its first frame, and a picture
   * its thumbnail.
   */
  moves?: boolean;
}

/** Returns the name of a sticker for screen readers: its place in the collection, counted from 1. */
export const stickerName = (place: number): string => format(translate('stickerName'), place);

export function Sticker({ item: { file_url, content_type }, size, moves = false }: Props) {
  const style = { width: size, height: size };
  if (content_type === FileType.Gif && !moves)
    return <GifFrameImage url={file_url} contentFit="contain" style={style} />;
  return (
    <RemotePicture
      uri={file_url}
      thumb={moves ? '' : config.imgSize.worldWallThumbSize_102_102}
      cacheType={FileCacheType.Common}
      contentFit="contain"
      style={style}
    />
  );
}
