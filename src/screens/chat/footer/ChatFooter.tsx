import { observer } from 'mobx-react-lite';
import { Activity, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors, row } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { focus } from '../../../platform/focus';
import { textField } from '../../../platform/textField';
import type { Draft } from '../../../stores/chat/Draft';
import { DraftField } from './DraftField';
import { EmojiPanel } from './emoji/EmojiPanel';
import { HoldToTalk } from './HoldToTalk';
import { offered } from './more/action';
import { MorePanel } from './more/MorePanel';
import { moreActions } from './more/registry';
import { Pulse } from './Pulse';
import type { ChatFooterProps } from './props';
import { RowButton } from './RowButton';
import { useFooter } from './useFooter';

export type { ChatFooterHandle, ChatFooterProps } from './props';

/**
 * The input bar of every chat. It sends nothing itself: the chat screen receives everything through
 * callbacks.
 */
export const ChatFooter = observer(function ChatFooter(bar: ChatFooterProps) {
  const { mode, draft, untried, field, go, write, send, openMore, emojiKeys, hasNews } = useFooter(bar);
  const { bottom } = useSafeAreaInsets();
  const { isKeyboardShow } = createStores().appStore;

  const hasEmoji = bar.type !== 'world';
  // The emoji panel is expensive to render: it is mounted when it is opened for the first time, and then
  // stays.
  const [isEmojiDrawn, setEmojiDrawn] = useState(false);
  if (mode === 'emoji' && !isEmojiDrawn) setEmojiDrawn(true);
  const actions = offered(moreActions, bar);
  const keyboardButton = (
    <RowButton icon="icon_chat_keyboard_black" label={translate('chatKeyboard')} onPress={write} />
  );
  return (
    <View
      onLayout={bar.onLayout}
      style={[mode === 'more' ? styles.white : styles.paper, { paddingBottom: isKeyboardShow ? 0 : bottom }]}
    >
      <View style={mode === 'more' && (actions.length > 4 ? styles.twoRows : styles.oneRow)}>
        <View style={[styles.row, styles.paper]}>
          {mode === 'voice' ? (
            keyboardButton
          ) : (
            <RowButton
              icon="icon_chat_audio_black"
              label={translate('chatVoice')}
              onPress={() => go('voice')}
            />
          )}
          {mode === 'voice' ? (
            <HoldToTalk onSend={bar.sendAudioMsg} />
          ) : (
            <DraftField
              ref={field}
              draft={draft}
              onAt={bar.selectTipMember}
              onFocus={() => focus.afterPress(() => go('text'))}
              onSend={send}
            />
          )}
          {hasEmoji &&
            (mode === 'emoji' ? (
              keyboardButton
            ) : (
              <RowButton
                icon="icon_chat_emoji_black"
                label={translate('chatEmoji')}
                onPress={() => go('emoji')}
              />
            ))}
          <SendOrMore
            draft={draft}
            hasNews={hasNews}
            onSend={send}
            onMore={actions.length ? openMore : undefined}
          />
        </View>
        {isEmojiDrawn && (
          <Activity mode={mode === 'emoji' ? 'visible' : 'hidden'}>
            <EmojiPanel keys={emojiKeys} />
          </Activity>
        )}
        {mode === 'more' && <MorePanel actions={actions} bar={bar} untried={untried} />}
      </View>
    </View>
  );
});

interface SendOrMoreProps {
  draft: Draft;
  hasNews: boolean;
  onSend: () => void;
  /** Called for the "+" button; `undefined` when this chat has no further actions, and so no such button. */
  onMore?: () => void;
}

const SendOrMore = observer(({ draft, hasNews, onSend, onMore }: SendOrMoreProps) =>
  draft.isEmpty && onMore ? (
    <Pulse>
      <RowButton icon="icon_chat_more_black" label={translate('chatMore')} dot={hasNews} onPress={onMore} />
    </Pulse>
  ) : (
    <RowButton
      icon="icon_chat_send_gold"
      label={translate('send')}
      disabled={draft.isEmpty}
      onPress={onSend}
      {...textField.keepsKeyboard}
    />
  ),
);

const styles = StyleSheet.create({
  paper: { backgroundColor: colors.card },
  white: { backgroundColor: colors.page },
  row: { ...row, minHeight: 50 },
  oneRow: { height: 200 },
  twoRows: { height: 274 },
});
