import type { PictureName } from '../../../../components/Picture';
import type { TextKey } from '../../../../i18n/keys';
import type { ChatFooterProps, ChatKind } from '../props';

/**
 * An action in the panel behind the "+" button. To add one, create a file in `actions/` whose default export
 * is a list of them.
 */
export interface MoreAction {
  chats: ChatKind[];
  /** The action's place in the panel: smaller numbers come first. */
  order: number;
  icon: PictureName;
  label: TextKey;
  /** Returns what a tap does in this chat; `undefined` hides the action. */
  run(bar: ChatFooterProps): (() => void) | undefined;
  /**
   * The prefix of the storage key that remembers whether the member has used the action. Until then, the
   * action has a dot.
   */
  untriedKey?: string;
  /** The action has a dot while this function returns true. */
  isNew?(): boolean;
  /** The action's icon while a hint darkens the rest of the panel. */
  hintIcon?: PictureName;
}

export const offered = (actions: MoreAction[], bar: ChatFooterProps): MoreAction[] =>
  actions
    .filter((action) => action.chats.includes(bar.type) && action.run(bar))
    .sort((one, other) => one.order - other.order);
