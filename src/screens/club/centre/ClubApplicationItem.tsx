import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Spinner } from '../../../components/Spinner';
import { Tap } from '../../../components/Tap';
import { centred, colors, lineBelow, row, type, W } from '../../../components/theme';
import { PersonRow } from '../../../components/user/PersonRow';
import { NewUserTag, VipShortBadge } from '../../../components/user/Tags';
import { config } from '../../../core/config';
import { isYes } from '../../../core/enums';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { ClubApplicationStatus, ClubApplicationType } from '../../../models/club';
import { isMe } from '../../../services/user/isMe';
import type { ClubNotificationItem } from '../../../stores/club/ClubNotificationStore';
import { chatTimeShowPipe } from '../../../utils/time/calendar';
import { accept, personOf, statusOf, statusText } from './answers';
import { ClubMsgReplyList } from './ClubMsgReplyList';

/**
 * An application or invitation in the message centre: the person, the club, the status, and the messages
 * between them.
 */
export const ClubApplicationItem = observer(({ item }: { item: ClubNotificationItem }) => {
  const person = personOf(item);
  const self = isMe(person?.user_id);
  const openClub = () => ui.openAbove('ClubDetailScreen', { clubID: item.club_id });
  return (
    <View style={styles.entry}>
      <PersonRow
        user={{ ...person, id: person?.user_id }}
        tags={
          <>
            <VipShortBadge vip={person?.vip ?? 0} />
            {isYes(item.is_new) && !self && <NewUserTag />}
          </>
        }
        end={<State item={item} self={self} />}
        style={styles.top}
      >
        <Text numberOfLines={2} style={styles.what}>
          {whatOf(item, self)}
          {item.club_name ? (
            <Text role="link" onPress={openClub} style={styles.club}>
              {item.club_name}
            </Text>
          ) : (
            translate('endedClub')
          )}
        </Text>
      </PersonRow>
      {item.file?.file_url && <ApplicationVideo item={item} />}
      {!!item.msgChatList?.length && <ClubMsgReplyList item={item} />}
    </View>
  );
});

function whatOf({ type, nickname }: ClubNotificationItem, self: boolean): string {
  if (type === ClubApplicationType.Apply) return `${translate('applyIn')} `;
  return self ? format(translate('inviteXXXIn'), { nickname }) : translate('inviteXXXIn2');
}

const State = observer(({ item, self }: { item: ClubNotificationItem; self: boolean }) => {
  const text = statusText(item, self);
  if (item.isLoading) return <Spinner size={20 * W} />;
  if (self || statusOf(item) !== ClubApplicationStatus.Applying)
    return <Text style={styles.state}>{text && translate(text)}</Text>;
  return <Button small outlined text={text ? translate(text) : ''} onPress={() => accept(item)} />;
});

const ApplicationVideo = observer(({ item: { file, created_at } }: { item: ClubNotificationItem }) => {
  const play = () =>
    ui.open('VideoPreviewProgress', {
      videoUrl: file!.file_url,
      firstFrameImg: file!.thumbnail_url,
      firstFrameImgSize: '',
    });
  return (
    <Tap label={translate('superClubVideo')} onPress={play} style={styles.video}>
      <View style={styles.poster}>
        <RemotePicture
          uri={file?.thumbnail_url}
          thumb={config.imgSize.userAvatarSize_138_138}
          style={StyleSheet.absoluteFill}
        />
        <Picture name="icon_play" size={20 * W} />
      </View>
      <View style={styles.videoText}>
        <Text style={styles.videoTitle}>{translate('superClubVideo')}</Text>
        <Text style={styles.when}>{chatTimeShowPipe(Number(created_at) * 1000)}</Text>
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  entry: { ...lineBelow, marginHorizontal: 16 * W, paddingVertical: 16 * W, rowGap: 12 * W },
  top: { paddingVertical: 0, paddingHorizontal: 0 },
  what: { fontSize: 13 * W, lineHeight: 18 * W, color: colors.softWords },
  club: { fontWeight: '700', color: colors.words },
  state: { fontSize: 13 * W, color: colors.softWords },

  video: { ...row, columnGap: 12 * W, marginLeft: 58 * W },
  poster: {
    ...centred,
    width: 56 * W,
    height: 56 * W,
    borderRadius: 6 * W,
    overflow: 'hidden',
    backgroundColor: colors.awaited,
  },
  videoText: { rowGap: 4 * W },
  videoTitle: { fontSize: 14 * W, color: colors.words },
  when: { fontSize: type.fine, color: colors.softWords },
});
