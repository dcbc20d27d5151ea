import { openAsBlob } from 'node:fs';
import { life } from '../life/index.node';
import { type Http, type HttpAnswer, type HttpRequest, noAnswer, tooLate } from './types';

async function send(url: string, init: RequestInit, limit?: number): Promise<HttpAnswer> {
  if (life.ended) return new Promise(() => {});
  let timer: ReturnType<typeof setTimeout> | undefined;
  const expired = new Promise<never>((_, reject) => {
    if (limit) timer = setTimeout(() => reject(new Error(tooLate)), limit);
  });
  try {
    const answer = await Promise.race([
      fetch(url, init).catch(() => Promise.reject(new Error(noAnswer))),
      expired,
    ]);
    const text = await answer.text().catch(() => Promise.reject(new Error(noAnswer)));
    return { status: answer.status, headers: Object.fromEntries(answer.headers), text };
  } finally {
    clearTimeout(timer);
  }
}

export const http: Http = {
  request: ({ url, method, headers, body, limit }: HttpRequest) =>
    life.guard(send(url, { method, headers, body }, limit)),

  async uploadForm({ url, headers, fields = {}, file, onProgress }) {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    const bytes = await openAsBlob(file.path, { type: file.type });
    form.append(file.field, bytes, file.name);
    const answer = await life.guard(send(url, { method: 'POST', headers, body: form }));
    onProgress?.(bytes.size, bytes.size);
    return answer;
  },

  uploadFile: async ({ path, url, method, headers, limit }) =>
    life.guard(send(url, { method, headers, body: await openAsBlob(path) }, limit)),
};
