import type { TextKey } from '../../i18n/keys';

/** Names under which the app itself shows members who hide their nickname. */
const reserved = /神秘嘉宾|匿名用户/;
const longest = 16;

/** The text that says why a nickname isn't allowed, or `undefined`. */
export function nicknameFault(nickname: string): TextKey | undefined {
  if (reserved.test(nickname)) return 'nicknameInvalid';
  if (nickname.length > longest) return 'nickname16Words';
  return /^[a-zA-Z\u4E00-\u9FA5]+$/.test(nickname) ? undefined : 'nicknameSupport';
}
