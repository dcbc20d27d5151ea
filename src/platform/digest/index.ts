import { CryptoDigestAlgorithm, digestStringAsync, randomUUID } from 'expo-crypto';
import type { RandomId, Sha256 } from './types';

export const randomId: RandomId = randomUUID;

export const sha256: Sha256 = (text) => digestStringAsync(CryptoDigestAlgorithm.SHA256, text);
