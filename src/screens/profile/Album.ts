import { reaction } from 'mobx';
import { type Photo, userApi } from '../../api/userApi';
import { config } from '../../core/config';
import { FileCacheType, FileType } from '../../core/enums';
import { type AlbumPhotoChange, eventConfig } from '../../core/eventConfig';
import { observed } from '../../core/observed';
import { fileCache } from '../../services/file/fileCache';
import { fileTaskService } from '../../services/fileTask/fileTaskService';
import { userService } from '../../services/user/userService';
import { PagedList, type RefreshState } from '../../stores/paging/PagedList';

export interface Tile {
  id: string;
  /** `null` while the photo is being uploaded. `url` is then a local file. */
  file_id: string | null;
  url: string;
}

const limit = 24;
const tileOf = ({ file_id, url }: Photo): Tile => ({ id: file_id, file_id, url });
const ofPhone = (id: string, path: string): Tile => ({ id, file_id: null, url: fileCache.wrapPath(path) });

/** The list of a member's photos. In the member's own album, photos that are being uploaded come first. */
export class Album {
  waiting: Tile[] = [];
  readonly cacheType: FileCacheType;

  private readonly photos = new PagedList<Tile>({
    limit,
    keyOf: ({ file_id }) => file_id ?? '',
    load: async ({ pos, first }) => {
      if (first && this.isOwn) this.readWaiting(); // not awaited, so as not to delay the service's photos
      const { list, total } = await this.page(pos);
      if (pos + limit < total) this.prefetch(pos + limit);
      return { list: list.map(tileOf), total };
    },
  });

  constructor(
    private readonly userId: string,
    readonly isOwn: boolean,
  ) {
    this.cacheType = isOwn ? FileCacheType.Common : FileCacheType.Cache;
    observed(this, 'setWaiting', 'take');
  }

  get list(): Tile[] {
    return [...this.waiting, ...this.photos.list];
  }

  get refreshState(): RefreshState {
    return this.photos.refreshState;
  }

  load = (state: RefreshState): Promise<void> => this.photos.load(state);

  /** Applies the results of uploads to the open album, until the returned function is called. */
  follow = (): (() => void) =>
    reaction(
      () => eventConfig.userAlbumPhotoUIEvent,
      (change) => change && this.isOwn && this.take(change),
    );

  take(change: AlbumPhotoChange): void {
    if (change.type === 'delete') {
      this.photos.remove(({ file_id }) => file_id === change.data.file_id);
      return;
    }
    const { id } = change.data;
    if (!this.waiting.some((tile) => tile.id === id)) return;
    this.setWaiting(this.waiting.filter((tile) => tile.id !== id));
    if (change.type === 'uploaded') this.photos.insert(change.data);
  }

  /** Adds and uploads picked photos. The last one picked becomes the first in the album. */
  async add(paths: string[]): Promise<void> {
    const now = Date.now();
    const tasks = await userService.uploadUserPhotos(paths.map((url, at) => ({ id: `${now}_${at}`, url })));
    const added = tasks.map(({ taskId, fileInfo }) => ofPhone(taskId, fileInfo.filePath));
    this.setWaiting([...added.toReversed(), ...this.waiting]);
  }

  private setWaiting(tiles: Tile[]): void {
    this.waiting = tiles;
  }

  private async readWaiting(): Promise<void> {
    // If the pending uploads can't be read, only the service's photos are shown.
    const tasks = await fileTaskService.getUserAlbumTaskList().catch(() => []);
    this.setWaiting(tasks.map(({ id, url }) => ofPhone(id, url)));
  }

  private page = (pos: number) => userApi.getUserPhotoList(pos, limit, this.isOwn ? undefined : this.userId);

  /** Loads the next page's thumbnails in advance. */
  private async prefetch(pos: number): Promise<void> {
    const { list } = await this.page(pos).catch(() => ({ list: [] }));
    for (const { url } of list)
      fileCache
        .cache(url + config.imgSize.userAlbumThumbScaleSize_138_138, this.cacheType, FileType.Image)
        .catch(() => {});
  }
}
