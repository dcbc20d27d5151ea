import { openAsBlob } from 'node:fs';
import { life } from '../life/index.node';
import { send } from './fetching';
import type { Http, HttpResponse } from './types';

const reach = (url: string, init: RequestInit, limit?: number): Promise<HttpResponse> =>
  life.ended ? new Promise(() => {}) : life.guard(send(url, init, limit));

export const http: Http = {
  request: ({ url, method, headers, body, limit }) => reach(url, { method, headers, body }, limit),

  async uploadForm({ url, headers, fields = {}, file, onProgress }) {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    const bytes = await openAsBlob(file.path, { type: file.type });
    form.append(file.field, bytes, file.name);
    const answer = await reach(url, { method: 'POST', headers, body: form });
    onProgress?.(bytes.size, bytes.size);
    return answer;
  },

  uploadFile: async ({ path, url, method, headers }) =>
    reach(url, { method, headers, body: await openAsBlob(path) }),
};
