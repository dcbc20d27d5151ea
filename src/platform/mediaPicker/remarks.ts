type Read = (at: number, length: number) => Uint8Array<ArrayBuffer> | Promise<Uint8Array<ArrayBuffer>>;

/** Bytes that take the place of as many others. */
type Patch = [at: number, bytes: Uint8Array<ArrayBuffer>];

const folders = ['moov', 'trak'];
const remarks = ['udta', 'meta', 'uuid'];
const free = Uint8Array.from('free', (letter) => letter.charCodeAt(0));

/**
 * A film says where it was made, often at home, and on whose phone. Whoever gets it could read that, so it is blanked out
 * before the film goes anywhere. Pictures lose theirs when they are made to fit.
 */
export async function withoutRemarks(read: Read, end: number, start = 0): Promise<Patch[]> {
  const patches: Patch[] = [];
  for (let at = start; at + 8 <= end; ) {
    const head = await read(at, 16);
    const numbers = new DataView(head.buffer, head.byteOffset);
    const kind = String.fromCharCode(...head.subarray(4, 8));
    const length = numbers.getUint32(0);
    const isLong = length === 1;
    const content = at + (isLong ? 16 : 8);
    const next = Math.min(length ? at + (isLong ? Number(numbers.getBigUint64(8)) : length) : end, end);
    if (next < content) break; // another kind of film, which says nothing of the sort
    if (folders.includes(kind)) patches.push(...(await withoutRemarks(read, next, content)));
    else if (remarks.includes(kind)) patches.push([at + 4, free], [content, new Uint8Array(next - content)]);
    at = next;
  }
  return patches;
}
