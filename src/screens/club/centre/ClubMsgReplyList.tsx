import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, Style, type, W } from '../../../components/theme';
import { useUser } from '../../../components/user/useUser';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { SpaceChat } from '../../../models/chat';
import { spaceChatService } from '../../../services/club/spaceChatService';
import { isMe } from '../../../services/user/isMe';
import { openHomePage } from '../../../services/user/openHomePage';
import { draftOf } from '../../../stores/chat/drafts';
import type { ClubNotificationItem } from '../../../stores/club/ClubNotificationStore';
import { canReply, personOf } from './answers';
import { ClubMsgReplyDialog } from './ClubMsgReplyDialog';

/**
 * Returns who receives the member's reply: whoever sent the application or invitation. If the member sent it,
 * the reply goes to whoever wrote last.
 */
function receiverOf(item: ClubNotificationItem): string {
  const person = String(personOf(item)?.user_id ?? '');
  if (!isMe(person)) return person;
  return String(item.msgChatList?.findLast(({ sender }) => !isMe(sender))?.sender ?? person);
}

/** The messages that both sides have exchanged about an application or invitation. */
export const ClubMsgReplyList = observer(({ item }: { item: ClubNotificationItem }) => {
  const { msgChatList = [], file } = item;
  const screen = useScreen();
  const waits = !canReply(item);

  const reply = () => {
    const receiver = receiverOf(item);
    const draft = draftOf(`reply@${item.id}@${receiver}`);
    return screen.open(
      (close) => (
        <ClubMsgReplyDialog
          draft={draft}
          userId={receiver}
          dismissCallback={close}
          callback={async (text) => {
            try {
              await spaceChatService.send(String(item.id), receiver, text);
              if (draft.text === text) draft.clear(); // unless the member is already writing another reply
              close();
            } catch {
              ui.toast(translate('yourNetworkIsNotStable')); // the reply stays in the field
            }
          }}
        />
      ),
      { kind: 'pop', backdrop: 0.8 },
    );
  };

  return (
    <View style={[styles.thread, !file?.file_url && styles.grey]}>
      {msgChatList.map((line) => (
        <ClubMsgReplyLine key={line.id} msg={line} person={personOf(item)} />
      ))}
      <Tap disabled={waits} onPress={reply} style={[styles.reply, waits && Style.Shared.btnDisabled]}>
        <Text style={styles.replyText}>{translate('onlyReply')}</Text>
      </Tap>
    </View>
  );
});

interface LineProps {
  msg: SpaceChat;
  /** The other side, whose name is known already. */
  person: ReturnType<typeof personOf>;
}

const ClubMsgReplyLine = observer(({ msg: { sender, content }, person }: LineProps) => {
  const isMine = isMe(sender);
  const isHouse = sender === 'system';
  const user = useUser({ id: isMine || isHouse ? '' : String(sender ?? '') });
  const own = createStores().selfStore.userInfo?.nickname;
  const name = isHouse
    ? translate('corvida')
    : isMine
      ? own
      : sender
        ? (user?.nickname ?? (sameId(sender, person?.user_id) ? person?.nickname : undefined))
        : translate('yourself');
  const isOther = !isMine && !isHouse && !!sender;
  return (
    <Text style={styles.line}>
      <Text
        role={isOther ? 'link' : undefined}
        onPress={isOther ? () => openHomePage(sender) : undefined}
        style={isOther && styles.other}
      >
        {name}
      </Text>
      {name ? `: ${content}` : content}
    </Text>
  );
});

const styles = StyleSheet.create({
  thread: { marginLeft: 58 * W, padding: 12 * W, rowGap: 8 * W, borderRadius: 6 * W },
  grey: { backgroundColor: colors.card },
  line: { fontSize: 14 * W, lineHeight: 20 * W, color: colors.words },
  other: { fontWeight: '700', color: colors.goldInk },
  reply: {
    alignSelf: 'flex-end',
    height: 28 * W,
    paddingHorizontal: 14 * W,
    borderRadius: 14 * W,
    borderWidth: 1,
    borderColor: colors.softWords,
    justifyContent: 'center',
  },
  replyText: { fontSize: type.fine, color: colors.words },
});
