import { getUcloudEndpoint } from '../core/config';
import { FileType } from '../core/enums';
import { eventConfig } from '../core/eventConfig';
import { monotonicNow } from '../core/monotonicNow';
import { BaseApi } from './BaseApi';
import { fileKind } from './fileKind';
import { path } from './path';
import type { Id } from './types';

/** The place in the object storage that a new file gets. A video's poster has a place of its own. */
interface UploadSlot {
  file_id: string;
  file_url: string;
  signature: string;
  thumbnail_id?: string;
  thumbnail_url?: string;
  thumbnail_signature?: string;
}

const reportEvery = 250;

/**
 * Returns a callback that emits the progress of an upload, a few times a second and at its end. Where a video
 * was compressed before (`isSecondHalf`), half of the work is already done.
 */
function progressOf(file: string, isSecondHalf: boolean) {
  let last = monotonicNow();
  return (sent: number, total: number) => {
    const now = monotonicNow();
    if (sent < total && now - last < reportEvery) return;
    last = now;
    if (isSecondHalf) eventConfig.emitUploadEvent(file, total + sent, 2 * total);
    else eventConfig.emitUploadEvent(file, sent, total);
  };
}

class UploadApi extends BaseApi {
  // A file is uploaded to the storage in three steps: request a place for it, send it, and tell the service.

  createUcloudUpload = async (type: FileType, width?: number, height?: number, duration?: number) =>
    this.post<UploadSlot>('/file', 'idempotent', {
      type,
      width,
      height,
      duration,
      mime_type: fileKind(type).mime,
      thumbnail_mime_type: type === FileType.Video ? fileKind(FileType.Poster).mime : null,
    });

  /** `original`: the path under which progress is reported, when `file` is only a compressed copy of it. */
  uploadUcloudFile = async (
    file: string,
    key: string,
    signature: string,
    type: FileType,
    original = file,
  ): Promise<void> => {
    const { name, mime, ext } = fileKind(type);
    const storage = getUcloudEndpoint();
    const isLong = type === FileType.Video || type === FileType.Db;
    await this.sendForm(
      {
        url: storage + path`/${key}` + ext,
        fields: { FileName: key, Authorization: signature },
        file: { field: 'file', path: file, name, type: mime },
        onProgress: isLong ? progressOf(original, original !== file) : undefined,
      },
      this.begin('POST', storage, { upload: true }),
    );
  };

  /**
   * Tells the service that a file has been uploaded, and in `fields` what it is for, such as a post. With
   * `fields`, the caller handles the statuses 455 (the post has been deleted) and 404 (the file is refused).
   */
  noticeUlcoudUpload = (file_id: string, fields?: object) =>
    this.put('/file', 'idempotent', { file_id, ...fields }, fields && { ignoreErrors: [404, 455] });

  // The next methods upload files to the service itself.

  uploadUserFile = (file: string, purpose: 'photo' | 'avatar' | 'verification_video', type: FileType) =>
    this.upload<{ url: string; file_id: string }>(
      '/users/file',
      'caller checks',
      { path: file, type, params: { type: purpose } },
      { ignoreErrors: [404] },
    );

  /** Resolves with the id that `uploadIdentityBack` needs. */
  uploadIdentityFront = (file: string, id_number: string) =>
    this.upload<{ id: Id }>('/identity/front', 'idempotent', {
      path: file,
      type: FileType.Image,
      params: { id_number },
    });

  uploadIdentityBack = (file: string, id: Id) =>
    this.upload(
      '/identity/back',
      { doneIf: ['Under Check'] },
      { path: file, type: FileType.Image, params: { id } },
    );

  /** Submits an uploaded video as the answer to an adventure card. */
  uploadClubAdventureGameFile = (file_id: string, ad_id: Id, thumbnail_url: string) =>
    this.post<{ submit_id: Id }>('/club_adventure_game/video_submit', 'idempotent', {
      file_id,
      ad_id,
      thumbnail_url,
    });
}

export const uploadApi = new UploadApi();

/**
 * For uploads in the background: they are repeated until they succeed, and the member isn't told of failures.
 */
class BackgroundUploadApi extends UploadApi {
  protected override get isAwaited(): boolean {
    return false;
  }
}
export const backgroundUploadApi = new BackgroundUploadApi();
