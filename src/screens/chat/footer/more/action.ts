import type { PictureName } from '../../../../components/Picture';
import type { TextKey } from '../../../../i18n/keys';
import type { ChatFooterProps, ChatKind } from '../props';

/**
 * One thing that the more-panel of an input bar offers. A feature adds its own by a file in `actions/` whose
 * default export is a list of them.
 */
export interface MoreAction {
  chats: ChatKind[];
  /** Its place in the panel: smaller numbers come first. */
  order: number;
  icon: PictureName;
  label: TextKey;
  /** What a tap does in this chat. Where there is no answer, the action isn't shown. */
  run(bar: ChatFooterProps): (() => void) | undefined;
  /** Marked as new until the member has used it once; the prefix of the key under which the phone remembers. */
  untriedKey?: string;
  /** Marked as new while this says so. */
  isNew?(): boolean;
  /** Its picture while a hint darkens the rest of the panel. */
  hintIcon?: PictureName;
}

export const offered = (actions: MoreAction[], bar: ChatFooterProps): MoreAction[] =>
  actions
    .filter((action) => action.chats.includes(bar.type) && action.run(bar))
    .sort((one, other) => one.order - other.order);
