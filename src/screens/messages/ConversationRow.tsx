import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SwipeRow } from '../../components/list/SwipeRow';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { colors, row, type, W } from '../../components/theme';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { useUser } from '../../components/user/useUser';
import { isYes } from '../../core/enums';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ChatType } from '../../models/chat/enums';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { chatBaseUtil } from '../../services/chat/chatBaseUtil';
import { getParty } from '../../services/chat/getParty';
import { waitForMissedMessages } from '../../services/chat/waitForMissedMessages';
import { timeShowPipe } from '../../utils/time/calendar';
import { useSender } from '../chat/message/sender';
import { preloadChat } from '../chat/useOpenChat';
import { conversationLabel } from './conversationLabel';
import { UnreadBadge } from './UnreadBadge';
import { UnsentMark } from './UnsentMark';

interface Props {
  item: PrivateChatHistory;
}

export const rowHeight = 68;
const pictureSize = 48;

async function openChat({ type, target }: PrivateChatHistory): Promise<void> {
  const isHere = pageInFront();
  const { privateChatStore } = createStores();
  if (!(await waitForMissedMessages()) || !isHere()) return;
  if (type === ChatType.Party) ui.open('PartyChat', { partyId: target });
  else if (await preloadChat(privateChatStore, target)) ui.open('ChatMain', { userId: target });
}

export const ConversationRow = ({ item }: Props) =>
  item.type === ChatType.Private ? <PrivateRow item={item} /> : <PartyRow item={item} />;

const PrivateRow = observer(({ item }: Props) => {
  const { target, lastChat, unWrapGiftNum } = item;
  const user = useUser({ id: target });
  return (
    <Row
      item={item}
      name={user?.nickname ?? ''}
      beside={Number(user?.vip) > 0 && <VipShortBadge vip={user!.vip} style={styles.vip} />}
      picture={<UserAvatar user={{ id: target }} size={pictureSize} />}
      mark={
        unWrapGiftNum > 0 && (
          <Text>
            {'['}
            <Picture name="gift_gold" size={12} />
            {`${translate('gift')}]`}
          </Text>
        )
      }
      summary={chatBaseUtil.lastChatPrivate(lastChat, user)}
    />
  );
});

const PartyRow = observer(({ item }: Props) => {
  const party = getParty(item.target);
  // Rerenders when the sender's name, which is part of the summary, is loaded.
  useSender(item.lastChat?.sender ?? '');
  if (!party) return null;
  return (
    <Row
      item={item}
      name={party.name}
      picture={
        party.head_pic_url ? (
          <RemotePicture uri={party.head_pic_url} style={styles.party} />
        ) : (
          <Picture name="party_head_default" size={pictureSize} style={styles.party} />
        )
      }
      mark={item.unReadTipNum > 0 && translate('[other@you]')}
      summary={chatBaseUtil.lastChatClub(item.lastChat)}
    />
  );
});

interface RowProps extends Props {
  name: string;
  beside?: ReactNode;
  picture: ReactNode;
  mark: ReactNode;
  summary: string;
}

const Row = observer(({ item, name, beside, picture, mark, summary }: RowProps) => (
  <View role="listitem">
    <SwipeRow
      height={rowHeight}
      label={conversationLabel(name, item, summary)}
      action={translate('del')}
      actionLabel={`${translate('del')} ${name}`}
      onAction={() => chatBaseService.removeChat(item.type, item.target).catch(() => {})}
      onPress={() => openChat(item)}
      alwaysPresses
    >
      <View style={[styles.row, isYes(item.isTop) && styles.pinned]}>
        <View>
          {picture}
          <UnreadBadge count={item.unReadNum} />
        </View>
        <View style={styles.middle}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            {beside}
          </View>
          <Text numberOfLines={1} style={styles.summary}>
            <UnsentMark item={item} />
            {mark && <Text style={styles.mark}>{mark} </Text>}
            {summary}
          </Text>
        </View>
        <Text style={styles.time}>{item.chatTime > 0 ? timeShowPipe(item.chatTime / 1000) : ''}</Text>
      </View>
    </SwipeRow>
  </View>
));

const styles = StyleSheet.create({
  row: { ...row, height: rowHeight, paddingHorizontal: 16 * W, backgroundColor: colors.page },
  pinned: { backgroundColor: '#F4F4F4' },
  party: { width: pictureSize, height: pictureSize, borderRadius: 4 },
  middle: { flex: 1, marginHorizontal: 12 * W, rowGap: 3 },
  line: row,
  // A fixed line height: Chinese characters would make their rows taller than others.
  name: { flexShrink: 1, fontSize: 16 * W, lineHeight: 22 * W, fontWeight: '600', color: colors.words },
  vip: { marginLeft: 6 * W },
  summary: { fontSize: type.small, lineHeight: 18 * W, color: colors.softWords },
  mark: { color: colors.goldInk },
  time: { alignSelf: 'flex-start', marginTop: 14, fontSize: type.tiny, color: colors.softWords },
});
