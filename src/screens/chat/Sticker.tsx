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
  /** The whole file; without it, a GIF stands still and a picture is small. */
  moves?: boolean;
}

/** Nobody has named them: a place tells one from another, the cell that adds some being the first. */
export const stickerName = (place: number): string => format(translate('stickerName'), place);

/** A sticker of the collection. */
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
