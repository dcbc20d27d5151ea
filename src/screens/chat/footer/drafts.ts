import { reaction } from 'mobx';
import { kept } from '../../../core/kept';
import { ofMember } from '../../../core/memory';
import { Draft } from './Draft';

const drafts = ofMember(new Map<string, Draft>());

/** What the member has begun to write in a chat: it is there when she comes back, until it is sent or emptied. */
export function draftOf(chat: string): Draft {
  const known = drafts.get(chat);
  if (known) return known;
  const draft = new Draft();
  drafts.set(chat, draft);
  /** What still comes when she has signed out is not for the next member. */
  const isHers = () => drafts.get(chat) === draft;

  const place = kept.draft(chat);
  place.get().then((written) => written && isHers() && draft.bringBack(written));
  reaction(
    () => draft.unsent,
    (unsent) => {
      if (!isHers()) return;
      if (unsent.text) place.note(unsent);
      else place.forget(); // it would only come back
    },
  );
  return draft;
}
