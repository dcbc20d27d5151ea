/** Collects the actions of the panel behind the "+" button from all files in `actions/`. */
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
