import { File, Paths, type UploadOptions, UploadType } from 'expo-file-system';
import { fileAt } from '../files/index';
import { send } from './fetching';
import { type Http, type HttpAnswer, noAnswer, tooLate } from './types';

async function upload(file: File, url: string, limit: number | undefined, options: UploadOptions) {
  const giveUp = new AbortController();
  const timer = limit ? setTimeout(() => giveUp.abort(), limit) : undefined;
  try {
    // iOS would let a background upload wait for the network for ever, and nobody would hear that it is away.
    const { status, headers, body } = await file.upload(url, {
      ...options,
      sessionType: 'foreground',
      signal: giveUp.signal,
    });
    const lowered = Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value]);
    return { status, headers: Object.fromEntries(lowered), text: body } satisfies HttpAnswer;
  } catch {
    throw new Error(giveUp.signal.aborted ? tooLate : noAnswer);
  } finally {
    clearTimeout(timer);
  }
}

export const http: Http = {
  request: ({ url, method, headers, body, limit }) => send(url, { method, headers, body }, limit),

  async uploadForm({ url, headers, fields, file, onProgress }) {
    // The form carries the file's own name: one that is to arrive under another goes out as a copy.
    const folder = Paths.cache.createDirectory(`upload-${Date.now()}-${Math.random()}`);
    const named = new File(folder, file.name);
    try {
      await fileAt(file.path).copy(named);
      return await upload(named, url, undefined, {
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

  uploadFile: ({ path, url, method, headers, limit }) =>
    upload(fileAt(path), url, limit, { headers, httpMethod: method === 'PUT' ? 'PUT' : 'POST' }),
};
