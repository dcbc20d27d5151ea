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

/** Sends a code; here that means that it stands in the log and is told by a control call. */
export function sendCode(backend: Backend, { mobile, area_code }: Phone, type: CodeKind): void {
  const code = newCode();
  backend.state.codes = backend.state.codes.filter(
    (old) => !(old.type === type && samePhone(old, { mobile, area_code })) && fresh(backend, old),
  );
  backend.state.codes.push({ mobile, area_code, type, code, at: backend.clock.now(), tries: 0 });
  backend.log(`SMS to ${area_code} ${mobile}: your code is ${code}`);
}

const fresh = (backend: Backend, { at }: SmsCode) => backend.clock.now() - at < 2 * lifetime;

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

/** What a code stands for needs that it was proved a short while ago, and takes it. */
export function spendCheckedCode(backend: Backend, phone: Phone, type: CodeKind): void {
  const sent = backend.state.codes.find((code) => code.type === type && samePhone(code, phone));
  if (!sent?.checkedAt || sent.used || backend.clock.now() - sent.checkedAt > lifetime)
    throw new Refusal('Verify Overtime');
  sent.used = true;
}

/** Somebody who isn't signed in says the code once more. */
export function takeCheckedCode(backend: Backend, phone: Phone, type: CodeKind, typed: unknown): void {
  const sent = backend.state.codes.find((code) => code.type === type && samePhone(code, phone));
  if (sent?.code !== String(typed)) throw new Refusal('Verify Overtime');
  spendCheckedCode(backend, phone, type);
}
