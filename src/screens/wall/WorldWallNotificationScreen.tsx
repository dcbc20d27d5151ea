import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { useScreen, useWhileFront } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, type, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { UserAvatar } from '../../components/user/UserAvatar';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { type WorldWallMessageCenterDetail, WorldWallOpEnum } from '../../models/worldWall';
import { openHomePage } from '../../services/user/openHomePage';
import { RefreshState } from '../../stores/paging/PagedList';
import { keyOfNotice } from '../../stores/world/WorldWallNotificationStore';
import { worldWallMsgCenterTimeshowPipe } from '../../utils/time/calendar';
import { WallScreen } from './WallScreen';

type Notice = WorldWallMessageCenterDetail;

const isComment = ({ type }: Notice) => type === WorldWallOpEnum.Comment;

function open(notice: Notice): void {
  const { moment_id: itemId, moment_status } = notice;
  if (moment_status === -2) return ui.toast(translate('dynamicDeleted'));
  const params = isComment(notice) ? { itemId, messageItem: notice } : { itemId };
  ui.openAbove('WorldWallDetailScreen', params);
}

/** Likes and comments on the member's own posts. Opening the page marks them as read. */
export default observer(function WorldWallNotificationScreen() {
  const { bubbleStore, worldWallNotificationStore } = createStores();
  const screen = useScreen();
  useEffect(() => {
    bubbleStore.clearMyWorldWallMsgNum();
    worldWallNotificationStore.getMessageList(RefreshState.FirstLoad);
  }, [bubbleStore, worldWallNotificationStore]);
  const readNews = () => {
    if (!screen.isFront() || !bubbleStore.mainBubble?.discover.myWorldWallMsgNum) return;
    bubbleStore.clearMyWorldWallMsgNum();
    worldWallNotificationStore.result.catchUp();
  };
  useWhileFront(readNews);
  useChange(bubbleStore, 'mainBubble', readNews);
  return (
    <WallScreen title={translate('myMessage')}>
      <PagedListView
        paged={worldWallNotificationStore.result}
        Row={NoticeRow}
        keyOf={keyOfNotice}
        empty={
          <EmptyList dark type={EmptyListIconType.worldWallBell} text={translate('noMessageFromWorldWall')} />
        }
      />
    </WallScreen>
  );
});

const NoticeRow = observer(({ item: notice }: { item: Notice }) => {
  const { user, file, context, status, like_num, created_at } = notice;
  const isFilm = file?.type === FileType.Video;
  return (
    <Tap role="link" rest={1000} style={styles.row} onPress={() => open(notice)}>
      <UserAvatar user={user} size={36 * W} vip="right" onPress={() => openHomePage(user.id)} />
      <View style={styles.middle}>
        <Text numberOfLines={1} role="link" style={styles.name} onPress={() => openHomePage(user.id)}>
          {user.nickname}
        </Text>
        {isComment(notice) ? (
          <Text numberOfLines={3} style={styles.text}>
            {status === -1 ? translate('commentDeleted') : context}
          </Text>
        ) : (
          <View style={styles.likes}>
            <Picture name="worldwall_like_gold_outline_icon" label={translate('like')} />
            <Text style={styles.gold}>{like_num}</Text>
          </View>
        )}
        <Text style={styles.time}>{worldWallMsgCenterTimeshowPipe(created_at)}</Text>
      </View>
      <View style={styles.picture}>
        {file && (
          <RemotePicture
            uri={isFilm ? file.thumb_file_url : file.file_url}
            thumb={config.imgSize.worldWallThumbSize_70_70}
            style={StyleSheet.absoluteFill}
          />
        )}
        {isFilm && <Picture name="icon_video_play" size={30 * W} />}
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    columnGap: 14 * W,
    marginHorizontal: 15 * W,
    paddingVertical: 14 * W,
    borderBottomWidth: hairline,
    borderBottomColor: 'rgba(255,255,255,0.2)',
  },
  middle: { flex: 1, rowGap: 5 * W },
  name: { alignSelf: 'flex-start', fontSize: 15 * W, fontWeight: '600', color: colors.nightWords },
  text: { fontSize: 14 * W, lineHeight: 19 * W, color: colors.nightSoftWords },
  likes: { ...row, columnGap: 6 * W },
  gold: { fontSize: 14 * W, color: colors.gold },
  time: { fontSize: type.tiny, color: '#A5A5A5' },
  picture: { ...centred, width: 70 * W, height: 70 * W },
});
