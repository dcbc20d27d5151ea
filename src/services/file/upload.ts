import { uploadApi } from '../../api/uploadApi';
import { FileType } from '../../core/enums';
import { ofMember } from '../../core/memory';
import { createStores } from '../../core/registry';
import { files } from '../../platform/files';
import { videoCompression } from '../../platform/videoCompression';
import { isMe } from '../user/isMe';
import { fileCache } from './fileCache';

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

/** Copies that have been made for films whose upload failed. */
const smaller = ofMember(new Map<string, string>());

/** Phones record ten times as much as a phone shows. */
async function smallest({ path, type, duration }: UploadRequest): Promise<string> {
  if (type !== FileType.Video || !duration) return path;
  const known = smaller.get(path);
  if (known && (await files.exists(known))) return known;
  const member = createStores().selfStore.userInfo!.id;
  const copy = await videoCompression.compress(path, duration);
  if (!isMe(member)) {
    if (copy) fileCache.rm(copy);
    throw new Error('Whoever sends it has signed out');
  }
  if (copy) smaller.set(path, copy);
  return copy ?? path;
}

export const upload = {
  /** Asks for a place in the storage, sends the file there, and tells the service that it has arrived. */
  async uploadUcloud(request: UploadRequest, api = uploadApi): Promise<UploadResult> {
    const { path, type, width, height, duration, posterPath, notifyParams } = request;
    const sent = await smallest(request);
    const slot = await api.createUcloudUpload(type, width, height, duration);
    const { file_id: fileId, file_url: url, thumbnail_url: posterUrl } = slot;
    const sending = [api.uploadUcloudFile(sent, fileId, slot.signature, type, path)];
    if (type === FileType.Video && posterPath) {
      const { thumbnail_id, thumbnail_signature } = slot;
      sending.push(api.uploadUcloudFile(posterPath, thumbnail_id!, thumbnail_signature!, FileType.Poster));
    }
    await Promise.all(sending);
    await api.noticeUlcoudUpload(fileId, notifyParams);
    if (sent !== path) fileCache.rm(sent);
    return { fileId, url, posterUrl };
  },
};
