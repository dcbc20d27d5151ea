import type { Backend } from './backend';
import { Refusal } from './refusal';
import { newCode } from './secrets';
import type { SmsCode } from './state';

export enum CodeKind {
  Reset = 2,
  PaymentAccount = 3,
  SignIn = 4,
}

export interface Phone {
  mobile: string;
  area_code: string;
}

const lifetime = 5 * 60_000;
const maxTries = 5;

export const samePhone = (a: Phone, b: Phone): boolean =>
  a.mobile === b.mobile && String(a.area_code).replace('+', '') === String(b.area_code).replace('+', '');

/** No SMS is really sent: the code is logged, and `/control/sms` returns it. */
export function sendCode(backend: Backend, { mobile, area_code }: Phone, type: CodeKind): void {
  const code = newCode();
  backend.state.codes = backend.state.codes.filter(
    (old) => !(old.type === type && samePhone(old, { mobile, area_code })) && isRecent(backend, old),
  );
  backend.state.codes.push({ mobile, area_code, type, code, at: backend.clock.now(), tries: 0 });
  backend.log(`SMS to ${area_code} ${mobile}: your code is ${code}`);
}

const isRecent = (backend: Backend, { at }: SmsCode) => backend.clock.now() - at < 2 * lifetime;

/** Refuses a code that is wrong, too old, used, or was guessed at too often. */
export function checkCode(backend: Backend, phone: Phone, type: CodeKind, typed: unknown): SmsCode {
  const sent = backend.state.codes.find((code) => code.type === type && samePhone(code, phone));
  if (!sent || sent.used || sent.tries >= maxTries) throw new Refusal('Verify Not Num');
  if (backend.clock.now() - sent.at > lifetime) throw new Refusal('Verify Overtime');
  if (sent.code !== String(typed)) {
    sent.tries++;
    throw new Refusal('Verify Failure');
  }
  sent.checkedAt = backend.clock.now();
  return sent;
}

/** Uses up a code that `checkCode` has accepted a short while ago; throws if there is none. */
export function spendCheckedCode(backend: Backend, phone: Phone, type: CodeKind): void {
  const sent = backend.state.codes.find((code) => code.type === type && samePhone(code, phone));
  if (!sent?.checkedAt || sent.used || backend.clock.now() - sent.checkedAt > lifetime)
    throw new Refusal('Verify Overtime');
  sent.used = true;
}

/** Uses up an accepted code. The request contains the code once more, since its sender isn't signed in. */
export function takeCheckedCode(backend: Backend, phone: Phone, type: CodeKind, typed: unknown): void {
  const sent = backend.state.codes.find((code) => code.type === type && samePhone(code, phone));
  if (sent?.code !== String(typed)) throw new Refusal('Verify Overtime');
  spendCheckedCode(backend, phone, type);
}
