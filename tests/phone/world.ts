import { afterEach, beforeEach, expect } from 'vitest';
import { type Service, startService } from '../../service/service';
import { Device } from '../../service/testing/device';
import { en } from '../../src/i18n/en';
import { zh } from '../../src/i18n/zh';
import { Hands, nameOf } from './hands';
import { type Options, Phone, type System } from './phone';

export const systems: System[] = ['android', 'ios'];

/** The service of the current test. */
export let service: Service;
const phones: Phone[] = [];

/**
 * Call this once in a test file: every test gets a new service with the seeded data, and fails when
 * one of its phones has logged an error or a warning. `host`: the address at which the service
 * listens, instead of localhost.
 */
export function freshWorlds(host?: string): void {
  beforeEach(async () => {
    // Only the test reviews applications and photos: the service would do so by itself,
    // at any moment of the test.
    service = await startService({ port: 0, host, quiet: true, settings: { reviewAfter: 3600 } });
  });
  afterEach(async () => {
    const complaints = phones.flatMap((phone) => phone.complaints);
    for (const phone of phones.splice(0)) phone.end();
    await service.stop();
    expect(complaints).toEqual([]);
  });
}

export function openPhone(options: Omit<Options, 'service'>, token?: string): Hands {
  const phone = new Phone({ service: service.url, ...options });
  phones.push(phone);
  if (token) phone.keepLogin(token);
  phone.start();
  return new Hands(phone);
}

const wordsOf = ({ language }: Omit<Options, 'service'>) => (language?.startsWith('zh') ? zh : en);

/** A phone on which a seeded member has signed in before, with the start page open. */
export async function signIn(id: string, options: Omit<Options, 'service'>): Promise<Hands> {
  const { token } = await Device.signIn(service, id);
  const hands = openPhone(options, token);
  await hands.until('The start page', () => isHome(hands, wordsOf(options)));
  return hands;
}

export const isHome = (hands: Hands, { myMessage }: { myMessage: string } = en) =>
  hands.controls().some((view) => nameOf(view).startsWith(myMessage));

/** Signs a seeded member in with the password. Guests and applicants don't come to the start page. */
export async function enter(
  id: string,
  options: Omit<Options, 'service'>,
  hands = openPhone(options),
): Promise<Hands> {
  const { mobile, password = '' } = service.control.members().find((member) => member.id === id)!;
  const words = wordsOf(options);
  await hands.press(words.pwdLogin);
  await hands.type(words.phoneNumber, mobile);
  await hands.type(words.passWord, password);
  await hands.press(words.login);
  return hands;
}
