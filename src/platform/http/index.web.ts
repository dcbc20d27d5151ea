import { blobOf } from '../files/index.web';
import { send } from './fetching';
import { watchTransfer } from './transfer';
import { type Http, type HttpResponse, noResponse } from './types';

interface Upload {
  method: string;
  url: string;
  headers?: Record<string, string>;
  body: FormData | Blob;
  onProgress?(sent: number, total: number): void;
}

/** Uploads with an `XMLHttpRequest`, because `fetch` can't report the progress. */
function upload({ method, url, headers = {}, body, onProgress }: Upload): Promise<HttpResponse> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    const transfer = watchTransfer(() => request.abort());
    request.upload.onprogress = ({ loaded, total }) => {
      transfer.moved();
      onProgress?.(loaded, total);
    };
    request.onload = () => {
      const lines = request.getAllResponseHeaders().trim().split('\r\n');
      const answered = lines.map((line) => line.split(/: (.*)/, 2) as [string, string]);
      resolve({
        status: request.status,
        headers: Object.fromEntries(answered),
        text: request.responseText,
      });
    };
    request.onerror = request.onabort = () => reject(new Error(noResponse));
    request.onloadend = transfer.over;
    request.send(body);
  });
}

export const http: Http = {
  // `no-store`: responses are a member's own, and carry the service's time, so the browser must not cache
  // them.
  request: ({ url, method, headers, body, limit }) =>
    send(url, { method, headers, body, cache: 'no-store' }, limit),

  async uploadForm({ url, headers, fields = {}, file, onProgress }) {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    form.append(file.field, new Blob([await blobOf(file.path)], { type: file.type }), file.name);
    return upload({ method: 'POST', url, headers, body: form, onProgress });
  },

  uploadFile: async ({ path, ...request }) => upload({ ...request, body: await blobOf(path) }),
};
