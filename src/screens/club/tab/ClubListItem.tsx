import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, row, type, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import type { ClubChatHistory } from '../../../models/club';
import { chatBaseUtil } from '../../../services/chat/chatBaseUtil';
import { isMe } from '../../../services/user/isMe';
import { timeShowPipe } from '../../../utils/time/calendar';
import { useSender } from '../../chat/message/sender';
import { conversationLabel } from '../../messages/conversationLabel';
import { UnreadBadge } from '../../messages/UnreadBadge';
import { UnsentMark } from '../../messages/UnsentMark';
import { openRoom } from '../openRoom';
import { ClubListAvatar } from './ClubGroupAvatar';

/** A club in the club list, with its last message and the number of unread ones. */
export const ClubListItem = observer(({ item }: { item: ClubChatHistory }) => {
  const { clubId, clubName, clubOwner, lastChat, unReadNum, unReadTipNum, updateTime } = item;
  const { selfStore } = createStores();
  // Rerenders when the name of the last message's sender, which is part of the summary, is loaded.
  useSender(lastChat?.sender ?? '');
  const summary = chatBaseUtil.lastChatClub(lastChat);
  return (
    <Tap label={conversationLabel(clubName, item, summary)} onPress={() => openRoom(item)} style={styles.row}>
      <View>
        <ClubListAvatar isSelf={isMe(clubOwner)} clubId={clubId} />
        <UnreadBadge count={unReadNum} />
      </View>
      <View style={styles.middle}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {clubName}
          </Text>
          {selfStore.isSuperClub(clubId) && <Picture name="superClubIcon" />}
          <Text style={styles.time}>{updateTime > 0 ? timeShowPipe(updateTime / 1000) : ''}</Text>
        </View>
        <Text numberOfLines={1} style={styles.summary}>
          <UnsentMark item={item} />
          {Number(unReadTipNum) > 0 && <Text style={styles.mark}>{translate('[other@you]')} </Text>}
          {summary}
        </Text>
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: { ...row, height: 76 * W, paddingHorizontal: 16 * W },
  middle: { flex: 1, marginLeft: 14 * W, rowGap: 4 },
  line: { ...row, columnGap: 6 * W },
  name: { flexShrink: 1, fontSize: 16 * W, lineHeight: 22 * W, fontWeight: '600', color: colors.words },
  time: { flexGrow: 1, textAlign: 'right', fontSize: type.tiny, color: colors.softWords },
  summary: { fontSize: type.small, lineHeight: 18 * W, color: colors.softWords },
  mark: { color: colors.goldInk },
});
