import type { Backend } from './backend';
import { Refusal } from './refusal';
import type { Member } from './state';

/** Reads a number that a phone has sent, perhaps as text. Throws unless it is an integer in the range. */
export function wholeNumber(
  sent: unknown,
  least: number,
  most: number,
  refusal = new Refusal('Wrong Amount', 400),
): number {
  const number = Number(sent);
  if (!Number.isInteger(number) || number < least || number > most) throw refusal;
  return number;
}

/** Takes diamonds from a member. If he has too few, the error contains the price and his balance. */
export function pay({ info }: Member, diamonds: number, phrase = 'Diamond Not Enough'): void {
  wholeNumber(diamonds, 0, Number.MAX_SAFE_INTEGER);
  if (info.diamond < diamonds)
    throw new Refusal(phrase, 403, { least_diamond: diamonds, remain_diamond: info.diamond });
  info.diamond -= diamonds;
}

/** Adds tickets: a member's earnings, which can be withdrawn or exchanged for diamonds. */
export function earn({ info }: Member, tickets: number): void {
  info.ticket += tickets;
  info.total_ticket += tickets;
}

/** Gives diamonds back, and sends an event at which phones load the new balance. */
export function refund(
  backend: Backend,
  member: Member,
  diamonds: number,
  event: 'back_packet' | 'back_diamond',
) {
  if (diamonds <= 0) return;
  member.info.diamond += diamonds;
  backend.post.notify(member.id, event, { diamond: diamonds });
}
