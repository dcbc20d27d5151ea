import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAnimatedValue } from '../../components/motion';
import { useIsFront } from '../../components/screen/useIsFront';
import { colors, row, Style, W } from '../../components/theme';
import { useOnOpen } from '../../components/useOnOpen';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { focus } from '../../platform/focus';
import { motion } from '../../platform/motion';
import { textField } from '../../platform/textField';
import type { Draft, Take } from '../../stores/chat/Draft';
import { DraftField } from '../chat/footer/DraftField';
import { SmallEmoji } from '../chat/footer/emoji/SmallEmoji';
import { RowButton } from '../chat/footer/RowButton';

interface Props {
  draft: Draft;
  placeholder: string;
  sendText: Take;
  /** True on a page below the main tab bar, which covers the page's bottom while the keyboard is closed. */
  aboveTabs?: boolean;
  autoFocus?: boolean;
  /** Refers to the text field inside the comment bar. */
  ref?: Ref<TextInput>;
}

/** Identifies the comment bar that was the last to hide the ticker of the world channel. */
let barInFront: object | undefined;

const longest = 500;
const panelHeight = 170 * W;
/** The index under which the store remembers the open page of the emoji panel. Chats use the same one. */
const emojiSlot = 3;

/** The input bar for comments. It sends nothing itself: the page receives the text through `sendText`. */
export const CommentInputFooter = observer((props: Props) => {
  const { draft, placeholder, sendText, aboveTabs = false, autoFocus = false, ref } = props;
  const { appStore } = createStores();
  const { bottom } = useSafeAreaInsets();
  const [hasEmoji, setHasEmoji] = useState(false);
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current!);

  // Hide the ticker of the world channel, which would cover the comment bar. If the next page has such a bar
  // too, that one has hidden the ticker already: leave it hidden.
  const isFront = useIsFront();
  useLayoutEffect(() => {
    if (!isFront) return;
    const bar = {};
    barInFront = bar;
    appStore.setWorldWallCommentFooterShow(true);
    return () => {
      if (barInFront === bar) appStore.setWorldWallCommentFooterShow(false);
    };
  }, [appStore, isFront]);
  useOnOpen(() => () => focus.comeBack());
  useEffect(() => {
    if (autoFocus) field.current?.focus();
  }, [autoFocus]);

  const send = () => {
    setHasEmoji(false);
    draft.send(sendText);
  };
  const openEmoji = () => {
    field.current?.blur();
    setHasEmoji(true);
  };
  const write = () => {
    setHasEmoji(false);
    field.current?.focus();
  };

  const room = appStore.isKeyboardShow ? 0 : bottom + (aboveTabs ? 50 * W - Style.Constants.tabsBelow : 0);
  return (
    <View style={[styles.bar, { paddingBottom: room }]}>
      <View style={styles.row}>
        <DraftField
          ref={field}
          draft={draft}
          placeholder={placeholder}
          maxLength={longest}
          onFocus={() => setHasEmoji(false)}
          onSend={send}
        />
        {hasEmoji ? (
          <RowButton icon="icon_chat_keyboard_black" label={translate('chatKeyboard')} onPress={write} />
        ) : (
          <RowButton icon="icon_chat_emoji_black" label={translate('chatEmoji')} onPress={openEmoji} />
        )}
        <RowButton
          icon="icon_chat_send_gold"
          label={translate('send')}
          onPress={send}
          {...textField.keepsKeyboard}
        />
      </View>
      {hasEmoji && <EmojiPanel draft={draft} />}
    </View>
  );
});

/** The emoji panel, which opens with an animation of its height. */
function EmojiPanel({ draft }: { draft: Draft }) {
  const open = useAnimatedValue();
  useEffect(() => {
    Animated.timing(open, {
      toValue: 1,
      duration: motion.reduced() ? 0 : 450,
      easing: Easing.in(Easing.sin),
      useNativeDriver: false, // the native driver can't animate heights
    }).start();
  }, [open]);
  const height = open.interpolate({ inputRange: [0, 1], outputRange: [0, panelHeight] });
  return (
    <Animated.View style={[styles.panel, { height }]}>
      <SmallEmoji
        slot={emojiSlot}
        onInsert={(emoji) => {
          if (draft.text.length + emoji.length <= longest) draft.append(emoji);
        }}
        onDelete={() => draft.deleteLast()}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: colors.card },
  row: { ...row, minHeight: 50, paddingRight: 6 * W },
  panel: { overflow: 'hidden', backgroundColor: colors.page },
});
