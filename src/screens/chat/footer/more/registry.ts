/** Finds what the more-panels offer. A new action is a new file in `actions/`. */
import type { MoreAction } from './action';

declare const require: {
  context(
    folder: string,
    deep: boolean,
    names: RegExp,
  ): { keys(): string[]; (key: string): { default: MoreAction[] } };
};

const found = require.context('../actions', false, /^(?!.*\.test\.).*\.ts$/);

export const moreActions = found.keys().flatMap((key) => found(key).default);
