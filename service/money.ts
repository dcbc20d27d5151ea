import type { Backend } from './backend';
import { Refusal } from './refusal';
import type { Member } from './state';

/** A count or a sum as a phone has sent it, as text perhaps. Only a whole one within its limits is taken. */
export function whole(
  sent: unknown,
  least: number,
  most: number,
  refusal = new Refusal('Wrong Amount', 400),
): number {
  const number = Number(sent);
  if (!Number.isInteger(number) || number < least || number > most) throw refusal;
  return number;
}

/** Takes diamonds, or refuses with what the sheet for buying more needs to know. */
export function pay({ info }: Member, diamonds: number, phrase = 'Diamond Not Enough'): void {
  whole(diamonds, 0, Number.MAX_SAFE_INTEGER);
  if (info.diamond < diamonds)
    throw new Refusal(phrase, 403, { least_diamond: diamonds, remain_diamond: info.diamond });
  info.diamond -= diamonds;
}

/** What a member receives can be paid out or changed into diamonds. */
export function earn({ info }: Member, tickets: number): void {
  info.ticket += tickets;
  info.total_ticket += tickets;
}

/** Gives diamonds back and lets the phone load the new balance. */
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
