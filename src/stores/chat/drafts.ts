import { reaction } from 'mobx';
import { persisted } from '../../core/persisted';
import { resetAtSignOut } from '../../core/resetAtSignOut';
import { Draft } from './Draft';

const drafts = resetAtSignOut(new Map<string, Draft>());

/**
 * Returns the draft of a chat. It is stored until it is sent or emptied, and survives a restart of the app.
 */
export function draftOf(chat: string): Draft {
  const known = drafts.get(chat);
  if (known) return known;
  const draft = new Draft();
  drafts.set(chat, draft);
  /** False once the member has signed out: a late result must not reach the next member's drafts. */
  const isCurrent = () => drafts.get(chat) === draft;

  const place = persisted.draft(chat);
  place.get().then((written) => written && isCurrent() && draft.bringBack(written));
  reaction(
    () => draft.unsent,
    (unsent) => {
      if (!isCurrent()) return;
      if (unsent.text) place.trySet(unsent);
      else place.tryRemove(); // otherwise the sent text would return at the next start
    },
  );
  return draft;
}

/** Deletes the draft of a chat, whether or not the chat has been opened since the start. */
export function deleteDraft(chat: string): void {
  drafts.get(chat)?.clear();
  persisted.draft(chat).tryRemove();
}
