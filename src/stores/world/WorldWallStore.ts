import { worldWallApi } from '../../api/worldWallApi';
import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import { observed } from '../../core/observed';
import { ownId } from '../../core/session';
import { type PostChange, type WorldWallPost, WorldWallStatusEnum } from '../../models/worldWall';
import { cachePicture } from '../../services/file/cachePicture';
import { PagedList, type RefreshState } from '../paging/PagedList';

const pageSize = 5;

/** The posts of the world wall. */
export class WorldWallStore {
  /** Whether the service has newer posts than the list. */
  newLabel = false;

  readonly result = new PagedList<WorldWallPost>({
    limit: pageSize,
    keyOf: ({ id }) => id,
    load: ({ pos, limit, since }) => worldWallApi.getWorldWallList(pos, limit, since),
    onPage: (_answer, { first }) => first && this.setNewLabel(false),
  });

  constructor() {
    observed(this, 'setNewLabel');
  }

  clearWorldWallList(): void {
    this.result.clear();
  }

  setNewLabel(flag: boolean): void {
    this.newLabel = flag;
  }

  getWorldWallList = (state: RefreshState): Promise<void> => this.result.load(state);

  unshiftWorldWallItem(post: WorldWallPost): void {
    this.result.insert(post);
  }

  change(postId: string, change: PostChange): void {
    this.result.update((post) => (post.id === postId ? change(post) : post));
  }

  removeWorldWallItem(postId: string): void {
    this.result.remove(({ id }) => id === postId);
  }

  /** Downloads the pictures of new posts in advance, so that the wall opens with them. */
  async cacheWorldWallImages(pos: number): Promise<void> {
    const page = await worldWallApi.getWorldWallList(pos, pageSize).catch(() => undefined);
    const self = ownId();
    for (const { status, user, files } of page?.list ?? []) {
      if (status === WorldWallStatusEnum.Uploading) continue;
      const kind = user.id === self ? FileCacheType.Common : FileCacheType.Cache;
      const keep = (url: string | undefined, thumb: string, cacheType = kind) =>
        url && cachePicture(url + thumb, cacheType);
      keep(user.avatar, config.imgSize.userAvatarSize_100_100, FileCacheType.Cache);
      // The files are cached in the sizes that the wall's items request.
      for (const { type, file_url, thumb_file_url } of files)
        keep(type === FileType.Video ? thumb_file_url : file_url, config.imgSize.worldWallImgScaleSize);
    }
  }
}
