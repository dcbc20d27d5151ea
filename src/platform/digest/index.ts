import { CryptoDigestAlgorithm, digest, randomUUID } from 'expo-crypto';
import type { RandomId, Sha256 } from './types';

export const randomId: RandomId = randomUUID;

export const sha256: Sha256 = async (content) => {
  const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
  const result = new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, bytes));
  return Array.from(result, (byte) => byte.toString(16).padStart(2, '0')).join('');
};
