import type { Backend, Call } from '../backend';
import { memberByPhone, newMember } from '../people';
import { Refusal } from '../refusal';
import { checkPassword, hashPassword, newToken } from '../secrets';
import { CodeKind, checkCode, type Phone, sendCode, takeCheckedCode } from '../sms';
import type { Member } from '../state';

/** Signing in and out. Phone numbers are compared together with their area codes. */

const phoneOf = ({ mobile, area_code }: Partial<Phone>): Phone => {
  const phone = { mobile: String(mobile ?? ''), area_code: String(area_code ?? '+86') };
  const wellFormed = phone.area_code.replace('+', '') === '86' ? /^1\d{10}$/ : /^\d{6,11}$/;
  if (!wellFormed.test(phone.mobile)) throw new Refusal('Wrong Mobile');
  return phone;
};

/** Signs a member in. A device where the member was signed in before is notified and disconnected. */
function signIn(backend: Backend, member: Member): { token: string } {
  if (member.banned !== undefined) throw new Refusal('User Banned', 403, { banned_reason: member.banned });
  endSignIn(backend, member);
  member.token = newToken();
  return { token: member.token };
}

export function endSignIn(backend: Backend, member: Member): void {
  const { token } = member;
  member.token = undefined;
  if (token) backend.post.dismiss(member.id, 'same_device_logout', { token });
}

export function requestCode({ backend, body }: Call) {
  const phone = phoneOf(body);
  const type = Number(body.type);
  if (!(type in CodeKind)) throw new Refusal('Unknown Type', 400);
  if (type !== CodeKind.SignIn && !memberByPhone(backend, phone)) throw new Refusal('Mobile Not Found');
  sendCode(backend, phone, type);
  return {};
}

export function verifyCode({ backend, body }: Call) {
  checkCode(backend, phoneOf(body), Number(body.type), body.captcha);
  return {};
}

export function passwordSignIn({ backend, body }: Call) {
  const member = memberByPhone(backend, phoneOf(body));
  if (!member) throw new Refusal('Wrong Mobile');
  if (!member.password) throw new Refusal('Not Password');
  if (!checkPassword(String(body.password), member.password)) throw new Refusal('Wrong Password');
  return signIn(backend, member);
}

/** Signs in with an SMS code. A new phone number gets a new account. */
export function codeSignIn({ backend, body }: Call) {
  const phone = phoneOf(body);
  checkCode(backend, phone, CodeKind.SignIn, body.captcha).used = true;
  return signIn(backend, memberByPhone(backend, phone) ?? newMember(backend, phone));
}

export function resetPassword({ backend, body }: Call) {
  const phone = phoneOf(body);
  const member = memberByPhone(backend, phone);
  if (!member) throw new Refusal('Mobile Not Found');
  const password = newPassword(body.password);
  takeCheckedCode(backend, phone, CodeKind.Reset, body.captcha);
  member.password = password;
  return {};
}

/** Sets a new password. Members who already have one must also send the old one. */
export function changePassword({ me, body }: Call) {
  if (me.password && !checkPassword(String(body.old_password), me.password))
    throw new Refusal('Wrong Password');
  me.password = newPassword(body.new_password);
  return {};
}

function newPassword(password: unknown): string {
  if (typeof password !== 'string' || password.length < 4) throw new Refusal('Password Too Short');
  return hashPassword(password);
}

export function signOut({ backend, me }: Call) {
  me.token = undefined;
  backend.post.close(me.id);
  return {};
}
