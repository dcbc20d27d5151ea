import { readFile } from 'node:fs/promises';
import { life } from '../life/index.node';
import type { PictureSize } from './types';

const bytesOf = async (address: string): Promise<Buffer> =>
  /^https?:/i.test(address) ? Buffer.from(await (await fetch(address)).arrayBuffer()) : readFile(address);

/** Reads the size of a PNG, the only kind of picture that tests send. */
async function readSize(address: string) {
  const bytes = await bytesOf(address);
  if (bytes.toString('latin1', 1, 4) !== 'PNG') throw new Error(`No picture: ${address}`);
  return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
}

export const pictureSize: PictureSize = (address) => life.guard(readSize(address));
