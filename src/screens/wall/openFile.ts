import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import { ui } from '../../core/ui';
import type { WorldWallPost } from '../../models/worldWall';
import { isMe } from '../../services/user/isMe';

/** Opens a file of a post full-screen: the pager of its photos, or the video player. */
export function openFile({ files, user }: WorldWallPost, index: number): void {
  const [first] = files;
  if (files.length === 1 && first.type === FileType.Video) {
    const { file_url: videoUrl, thumb_file_url: firstFrameImg } = first;
    const firstFrameImgSize = config.imgSize.worldWallThumbSize_133_n;
    ui.open('VideoPreviewProgress', { videoUrl, firstFrameImg, firstFrameImgSize, canSave: false });
    return;
  }
  const isOwn = isMe(user.id);
  ui.openAbove('AlbumPreview', {
    imageArr: files.map(({ file_url: url }) => ({ url })),
    index,
    thumbSize: config.imgSize.worldWallImgScaleSize,
    cacheType: isOwn ? FileCacheType.Common : FileCacheType.Cache,
    hideMenu: true,
  });
}
