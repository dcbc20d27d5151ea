import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, row, type } from '../../../components/theme';
import { VipShortBadge } from '../../../components/user/Tags';
import { UserAvatar } from '../../../components/user/UserAvatar';
import type { Chat } from '../../../models/chat/Chat';
import { ChatContentType, ChatStatus, ChatType } from '../../../models/chat/enums';
import type { ChatCallbacks } from './ChatCallbacks';
import { ChatSendStatus } from './ChatSendStatus';
import type { Position } from './item';
import { isMember, roleOf, useSender } from './sender';

interface Props {
  position: Position;
  chatMsg: Chat;
  on: ChatCallbacks;
  /** False for gifts and red packets: they were paid for, and can't simply be sent again. */
  canResend?: boolean;
  children: ReactNode;
}

const size = 36;

/** The row of a message with a sender: avatar, name, content, and the sending status. */
export const ChatItemFrame = observer(({ position, chatMsg, on, canResend = true, children }: Props) => {
  const { nickname, vip } = useSender(chatMsg.sender);
  const { status, contentType, isAskedBack } = chatMsg;
  const inWorld = chatMsg.type === ChatType.World;
  const own = position === 'right';
  const tellsItself = status === ChatStatus.Loading && contentType === ChatContentType.Video;
  return (
    <View style={[styles.row, own && styles.mirrored]}>
      <Sender chatMsg={chatMsg} on={on} />
      <View style={[styles.column, own ? styles.end : styles.start]}>
        <View style={[styles.nameLine, own && styles.ownName]}>
          <Text numberOfLines={1} style={[styles.name, inWorld && styles.light]}>
            {nickname}
          </Text>
          {vip > 0 && <VipShortBadge vip={vip} style={styles.vip} textStyle={styles.vipText} />}
        </View>
        <View style={[styles.content, own && styles.mirrored]}>
          {children}
          {own && !tellsItself && (
            <ChatSendStatus
              statusType={isAskedBack ? ChatStatus.recalling : status}
              isFast={contentType === ChatContentType.Text}
              resendMsg={canResend ? () => on.resendMsg(chatMsg) : undefined}
              loadingColor={inWorld ? 'black' : 'white'}
            />
          )}
        </View>
      </View>
    </View>
  );
});

const Sender = observer(({ chatMsg, on }: Pick<Props, 'chatMsg' | 'on'>) => {
  const { sender } = chatMsg;
  if (sender === 'system') return <Picture name="systemAvatar" size={size} />;
  if (!isMember(sender)) return <Picture name="maskBoy" size={size} style={styles.masked} />;
  const { gotoHomeDetail, longPressAvatar } = on;
  return (
    <UserAvatar
      user={{ id: sender }}
      size={size}
      role={roleOf(chatMsg)}
      onPress={gotoHomeDetail && (() => gotoHomeDetail(sender))}
      onLongPress={longPressAvatar && (() => longPressAvatar(chatMsg))}
    />
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', columnGap: 8 },
  mirrored: { flexDirection: 'row-reverse' },
  column: { flex: 1, rowGap: 4 },
  start: { alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
  nameLine: { ...row, maxWidth: '75%', height: 16 },
  ownName: { justifyContent: 'flex-end' },
  name: { flexShrink: 1, fontSize: type.fine, lineHeight: 16, color: colors.words },
  light: { color: colors.nightWords },
  vip: { height: 14, marginLeft: 4, paddingHorizontal: 5, borderWidth: 0, borderRadius: 7 },
  vipText: { fontSize: type.tiny },
  content: { ...row, columnGap: 8 },
  masked: { borderRadius: size / 2, borderWidth: 1, borderColor: 'rgba(188,162,89,0.5)' },
});
