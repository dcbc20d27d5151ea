import { reaction } from 'mobx';
import { useEffect, useState } from 'react';
import { worldWallApi } from '../../../api/worldWallApi';
import { eventConfig } from '../../../core/eventConfig';
import { type WallFile, type WorldWallPost, WorldWallStatusEnum } from '../../../models/worldWall';
import { changePost } from '../../../services/world/wallPosts';
import { worldWallService } from '../../../services/world/worldWallService';

/**
 * Returns the files of a post. While this phone is still uploading them, these are the local files, and
 * `progress` runs from 0 to 1. `isLost` means that a file could not be uploaded, and nobody else will ever
 * see the post.
 */
export function useFiles(post: WorldWallPost): { files: WallFile[]; progress?: number; isLost?: boolean } {
  const { id, status, user } = post;
  const [local, setLocal] = useState<WallFile[]>([]);
  const [progress, setProgress] = useState<number | undefined>(0);
  const [isLost, setIsLost] = useState(false);

  useEffect(() => {
    if (status !== WorldWallStatusEnum.Uploading) return;
    let gone = false;
    let files: WallFile[] = [];
    const arrived = new Set<number>();

    const show = (part = 0) => {
      if (!gone && files.length) setProgress((arrived.size + part) / files.length);
    };
    const finish = async () => {
      // If this request fails, the local files are shown until the posts are loaded again.
      const fresh = await worldWallApi.getWorldWallMsgDetail(id).catch(() => undefined);
      if (fresh && fresh.status !== WorldWallStatusEnum.Uploading)
        changePost({ id, user }, (old) => ({ ...old, status: fresh.status, files: fresh.files }));
    };
    const stopArrivals = reaction(
      () => eventConfig.worldWallUIEvent,
      (news) => {
        if (news?.type === 'fileRefused' && news.msgId === id) setIsLost(true);
        if (news?.type !== 'fileArrived' || news.msgId !== id) return;
        arrived.add(news.sort);
        show();
        if (arrived.size === files.length) finish();
      },
    );
    const stopUploads = reaction(
      () => eventConfig.uploadEvent,
      (event) => {
        if (event && files.some(({ file_url }) => file_url === event.path)) show(event.sent / event.total);
      },
    );
    worldWallService
      .filesOnTheirWay(id)
      .then((found) => {
        for (const sort of found.arrived) arrived.add(sort);
        ({ files } = found);
        if (gone) return;
        setLocal(files);
        setIsLost(found.isLost);
        if (files.length) show();
        else setProgress(undefined); // another phone uploads the files
        if (files.length && arrived.size === files.length) finish();
      })
      .catch(() => {}); // if the local files can't be found, those in `post` are shown
    return () => {
      gone = true;
      stopArrivals();
      stopUploads();
    };
  }, [id, status, user]);

  if (status !== WorldWallStatusEnum.Uploading) return { files: post.files };
  return { files: local.length ? local : post.files, progress: isLost ? undefined : progress, isLost };
}
