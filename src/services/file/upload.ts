import type { RequestOptions } from '../../api/BaseApi';
import { uploadApi } from '../../api/uploadApi';
import { FileType } from '../../core/enums';

export interface UploadRequest {
  path: string;
  type: FileType;
  /** Pixels. */
  width?: number;
  height?: number;
  /** Milliseconds. */
  duration?: number;
  /** The still picture of a video. */
  posterPath?: string;
  /** Tells the service what the file belongs to. */
  notifyParams?: object;
}

export interface UploadResult {
  fileId: string;
  url: string;
  posterUrl?: string;
}

export const upload = {
  /** Asks for a place in the storage, sends the file there, and tells the service that it has arrived. */
  async uploadUcloud(request: UploadRequest, options?: RequestOptions): Promise<UploadResult> {
    const { path, type, width, height, duration, posterPath, notifyParams } = request;
    const slot = await uploadApi.createUcloudUpload(type, width, height, duration, options);
    const { file_id: fileId, file_url: url, thumbnail_url: posterUrl } = slot;
    const sending = [uploadApi.uploadUcloudFile(path, fileId, slot.signature, type, options)];
    if (type === FileType.Video && posterPath) {
      const { thumbnail_id, thumbnail_signature } = slot;
      sending.push(
        uploadApi.uploadUcloudFile(posterPath, thumbnail_id!, thumbnail_signature!, FileType.Poster, options),
      );
    }
    await Promise.all(sending);
    await uploadApi.noticeUlcoudUpload(fileId, notifyParams, options);
    return { fileId, url, posterUrl };
  },
};
