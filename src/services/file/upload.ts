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
  async uploadUcloud(request: UploadRequest, api = uploadApi): Promise<UploadResult> {
    const { path, type, width, height, duration, posterPath, notifyParams } = request;
    const slot = await api.createUcloudUpload(type, width, height, duration);
    const { file_id: fileId, file_url: url, thumbnail_url: posterUrl } = slot;
    const sending = [api.uploadUcloudFile(path, fileId, slot.signature, type)];
    if (type === FileType.Video && posterPath) {
      const { thumbnail_id, thumbnail_signature } = slot;
      sending.push(api.uploadUcloudFile(posterPath, thumbnail_id!, thumbnail_signature!, FileType.Poster));
    }
    await Promise.all(sending);
    await api.noticeUlcoudUpload(fileId, notifyParams);
    return { fileId, url, posterUrl };
  },
};
