import { createHash, randomBytes, randomInt, scryptSync, timingSafeEqual } from 'node:crypto';

/** The cost of a password hash. It is lower than usual, because tests start many services. */
const cost = { N: 4096, r: 8, p: 1 };

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${scryptSync(password, salt, 32, cost).toString('hex')}`;
}

/** Marks of the right passwords: all seeded members share one, and tests sign them in thousands of times. */
const known = new Set<string>();

export function checkPassword(password: string, hash: string): boolean {
  const mark = createHash('sha256').update(hash).update(password).digest('hex');
  if (known.has(mark)) return true;
  const [salt, key] = hash.split(':').map((part) => Buffer.from(part, 'hex'));
  const isRight = timingSafeEqual(scryptSync(password, salt, 32, cost), key);
  if (isRight) known.add(mark);
  return isRight;
}

export const newToken = (): string => randomBytes(24).toString('hex');
export const newCode = (): string => String(randomInt(10_000)).padStart(4, '0');
