import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { NoticeRecord } from '../../api/userApi';
import { Button } from '../../components/Button';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { PagedListView } from '../../components/list/PagedListView';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { circle, colors, lineBelow, row, type, W } from '../../components/theme';
import { MemberPicture } from '../../components/user/MemberPicture';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { device } from '../../platform/device';
import { permissions } from '../../platform/permissions';
import { RefreshState } from '../../stores/paging/PagedList';
import { shortName } from '../../utils/text/text';
import { timeShowPipe } from '../../utils/time/calendar';

/** The notifications from the service. */
export default observer(function NotificationListScreen() {
  const { notificationListRequestStore } = createStores();

  useEffect(() => {
    notificationListRequestStore.notificationListRequestList(RefreshState.FirstLoad);
  }, [notificationListRequestStore]);

  return (
    <Screen title={translate('notifications')}>
      <PermissionTip />
      <PagedListView
        paged={notificationListRequestStore.result}
        Row={NoticeRow}
        empty={<EmptyList type={EmptyListIconType.Bell} text={translate('noMoreMessage')} />}
      />
    </Screen>
  );
});

/** Asks to allow notifications on iPhones where they are switched off. */
const PermissionTip = observer(() => {
  const [closed, setClosed] = useState(false);
  if (closed || device.facts().platform !== 'ios' || createStores().appStore.authNotification) return null;
  return (
    <View style={styles.tip}>
      <Tap label={translate('close')} onPress={() => setClosed(true)}>
        <Picture name="worldwall_close_black_icon" size={12 * W} tint={colors.gold} />
      </Tap>
      <Text style={styles.tipText}>{translate('messageCenterNotificationTip')}</Text>
      <Button small text={translate('openPermission2')} onPress={() => permissions.openSettings()} />
    </View>
  );
});

/** Returns the name and picture to show as a notification's sender. */
function senderOf({ avatar_type, user }: NoticeRecord) {
  const own = createStores().selfStore.userInfo;
  const person = { 1: own, 2: user }[avatar_type];
  if (person) return { name: shortName(person.nickname), avatar: person.avatar };
  return avatar_type === 3 ? { name: translate('corvida') } : undefined;
}

const NoticeRow = observer(({ item }: { item: NoticeRecord }) => {
  const sender = senderOf(item);
  if (!sender) return null;
  return (
    <View style={styles.row}>
      {sender.avatar ? (
        <MemberPicture
          uri={sender.avatar}
          thumb={config.imgSize.userAvatarSize_100_100}
          style={styles.picture}
        />
      ) : (
        <Picture name="about_corvida" size={48 * W} style={styles.picture} />
      )}
      <View style={styles.body}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {sender.name}
          </Text>
          <Text style={styles.time}>{timeShowPipe(item.created_at)}</Text>
        </View>
        <Text style={styles.content}>{item.content}</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  tip: {
    ...row,
    width: 353 * W,
    minHeight: 52 * W,
    alignSelf: 'center',
    columnGap: 10 * W,
    marginTop: 8 * W,
    paddingHorizontal: 12 * W,
    borderRadius: 6 * W,
    backgroundColor: colors.nightField,
  },
  tipText: { flex: 1, fontSize: type.fine, lineHeight: 16 * W, color: colors.goldLight },

  row: { ...lineBelow, flexDirection: 'row', marginHorizontal: 16 * W, paddingVertical: 16 * W },
  picture: { ...circle(48 * W) },
  body: { flex: 1, marginLeft: 12 * W },
  line: { ...row, justifyContent: 'space-between' },
  name: { flexShrink: 1, fontSize: 16 * W, fontWeight: '600', color: colors.words },
  time: { marginLeft: 8 * W, fontSize: type.fine, color: colors.softWords },
  content: { marginTop: 4 * W, fontSize: 14 * W, lineHeight: 18 * W, color: colors.softWords },
});
