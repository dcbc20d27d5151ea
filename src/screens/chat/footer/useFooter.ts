import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { useScreen } from '../../../components/screen/useScreen';
import { useUntried } from '../../../components/untried';
import { useChange } from '../../../components/useChange';
import { useLatest } from '../../../components/useLatest';
import { useOnOpen } from '../../../components/useOnOpen';
import type { FileType } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { backButton } from '../../../platform/backButton';
import { draftOf } from '../../../stores/chat/drafts';
import { GiftDot } from '../../../stores/shell/RedDotStore';
import { offerLostPhoto } from './actions/media';
import { moreActions } from './more/registry';
import { type ChatFooterProps, type ChatKind, MoreBoxStatus } from './props';

/** What the input bar shows: the keyboard or nothing (`text`), a panel, or the talk button. */
type Mode = 'text' | 'emoji' | 'more' | 'voice';

const panels: Record<Mode, MoreBoxStatus> = {
  text: MoreBoxStatus.None,
  voice: MoreBoxStatus.None,
  emoji: MoreBoxStatus.Emoji,
  more: MoreBoxStatus.MoreActions,
};

/**
 * Storage keys, by kind of chat, that remember whether the member has used the input bar there. Until then,
 * the "+" button has a dot.
 */
const moreKeys: Partial<Record<ChatKind, string>> = {
  world: 'worldChannelChatNewOperation_2.3_',
  club: 'hasClubNewOptTip_',
};

const untriedIn = (type: ChatKind): string[] => {
  const actions = moreActions.filter(({ chats }) => chats.includes(type));
  return [moreKeys[type], ...actions.map(({ untriedKey }) => untriedKey)].filter((key) => key !== undefined);
};

const doubleTap = 500;

/** The state and behaviour of an input bar, without its looks. */
export function useFooter(bar: ChatFooterProps) {
  const { type } = bar;
  const { redDotStore, selfEmoIconStore } = createStores();
  const [mode, setMode] = useState<Mode>('text');
  const [draft] = useState(() => draftOf(`${type}@${bar.target}`));
  const untried = useUntried(untriedIn(type));
  const field = useRef<TextInput>(null);
  const wantsKeyboard = useRef(false);
  const sentAt = useRef(Number.NEGATIVE_INFINITY);
  // Open the keyboard with a delay: a page that gets the focus first closes the keyboard of the previous
  // page.
  const screen = useScreen({ onFocus: () => setTimeout(() => takeKeyboard()) });

  const go = (next: Mode) => {
    if (next !== 'text') field.current?.blur();
    setMode(next);
    untried.use(moreKeys[type]);
    if (type === 'private' && next === 'more') redDotStore.setGiftBubble(GiftDot.AddButton, false);
    bar.moreButtonClick?.(panels[next]);
  };

  /** Focuses the text field as soon as the field is mounted and its page is in front. */
  const takeKeyboard = () => {
    if (!wantsKeyboard.current || !field.current || !screen.isFront()) return;
    wantsKeyboard.current = false;
    field.current.focus();
  };
  useLayoutEffect(takeKeyboard);
  const write = () => {
    wantsKeyboard.current = true;
    go('text');
    takeKeyboard();
  };

  const close = () => {
    setMode('text');
    field.current?.blur();
  };

  const send = () => {
    if (draft.isEmpty) return;
    draft.send(bar.sendText);
    sentAt.current = performance.now();
  };
  /**
   * After sending, the "+" button replaces the send button under the finger: ignore the second tap of a
   * double tap.
   */
  const openMore = () => {
    if (performance.now() - sentAt.current > doubleTap) go('more');
  };

  const latest = useLatest({ bar, close });
  useImperativeHandle(bar.ref, () => ({ closeMoreMenuAndKeyboard: () => latest.current.close() }), []);
  const [emojiKeys] = useState(() => ({
    insert: (emoji: string) => draft.append(emoji),
    deleteLast: () => draft.deleteLast(),
    send: (code: string) => latest.current.bar.sendText(code, []),
    sendPic:
      bar.sendPicture &&
      ((url: string, fileType: FileType, id: string) => latest.current.bar.sendPicture?.(url, fileType, id)),
  }));

  useOnOpen(() => void offerLostPhoto(bar));

  // Load the stickers before their panel is opened.
  useEffect(() => {
    selfEmoIconStore.getSelfEmoIconList().catch(() => {}); // if this fails, the panel loads them again
  }, [selfEmoIconStore]);

  useChange(eventConfig, 'closeChatFooterEvent', close);
  useChange(eventConfig, 'chatIsTipedEvent', (event) => {
    if (event?.type !== type) return;
    draft.mention(event.user, !event.isNeedTipFlag);
    write();
  });

  const isPanelOpen = panels[mode] !== MoreBoxStatus.None;
  useEffect(() => {
    if (!isPanelOpen) return;
    return backButton.listen(() => {
      if (screen.isFront()) setMode('text');
      return screen.isFront();
    });
  }, [isPanelOpen, screen]);

  return {
    mode,
    draft,
    untried,
    field,
    go,
    write,
    send,
    openMore,
    emojiKeys,
    hasNews: type === 'private' ? redDotStore.chatFooterAddBubble : untried.has(moreKeys[type]),
  };
}
