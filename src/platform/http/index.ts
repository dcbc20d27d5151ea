import { File, Paths, type UploadOptions, UploadType } from 'expo-file-system';
import { fileAt } from '../files/index';
import { send } from './fetching';
import { watchTransfer } from './transfer';
import { type Http, type HttpResponse, noResponse } from './types';

async function upload(
  file: File,
  url: string,
  { onProgress, ...options }: UploadOptions,
): Promise<HttpResponse> {
  const giveUp = new AbortController();
  const transfer = watchTransfer(() => giveUp.abort());
  try {
    // In a background session, iOS would wait for the network for ever, without an error.
    const { status, headers, body } = await file.upload(url, {
      ...options,
      sessionType: 'foreground',
      signal: giveUp.signal,
      onProgress(sent) {
        transfer.moved();
        onProgress?.(sent);
      },
    });
    const lowered = Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]);
    return { status, headers: Object.fromEntries(lowered), text: body };
  } catch {
    throw new Error(noResponse);
  } finally {
    transfer.over();
  }
}

export const http: Http = {
  request: ({ url, method, headers, body, limit }) => send(url, { method, headers, body }, limit),

  async uploadForm({ url, headers, fields, file, onProgress }) {
    // The form contains the name that the file has on the phone. To send another name, this uploads a copy.
    const folder = Paths.cache.createDirectory(`upload-${Date.now()}-${Math.random()}`);
    const named = new File(folder, file.name);
    try {
      await fileAt(file.path).copy(named);
      return await upload(named, url, {
        headers,
        uploadType: UploadType.MULTIPART,
        fieldName: file.field,
        mimeType: file.type,
        parameters: fields,
        onProgress: onProgress && (({ bytesSent, totalBytes }) => onProgress(bytesSent, totalBytes)),
      });
    } finally {
      folder.delete();
    }
  },

  uploadFile: ({ path, url, method, headers }) =>
    upload(fileAt(path), url, { headers, httpMethod: method === 'PUT' ? 'PUT' : 'POST' }),
};
