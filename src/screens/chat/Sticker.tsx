import { RemotePicture } from '../../components/RemotePicture';
import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import type { EmojItem } from '../../models/chat';

interface Props {
  item: EmojItem;
  size: number;
  /** A GIF stands still in a grid, where many would move at once. */
  moves?: boolean;
}

/** A sticker of the collection. */
export const Sticker = ({ item: { file_url, content_type }, size, moves = false }: Props) => (
  <RemotePicture
    uri={file_url}
    thumb={moves || content_type === FileType.Gif ? '' : config.imgSize.worldWallThumbSize_102_102}
    cacheType={FileCacheType.Common}
    autoplay={moves}
    contentFit="contain"
    style={{ width: size, height: size }}
  />
);
