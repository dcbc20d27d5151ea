import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Dot } from '../../components/Badge';
import { Picture, type PictureName } from '../../components/Picture';
import { Header } from '../../components/screen/Header';
import { Tap } from '../../components/Tap';
import { across, centred, colors, row, touch, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { type PlainPage, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { RefreshState } from '../../stores/paging/PagedList';
import { MembershipOffer } from '../membership/MembershipOffer';
import { MyCenterHeader } from './MyCenterHeader';
import { PostsPage } from './PostsPage';

/** The member's own tab: balances, details and posts. Non-members are offered a membership. */
export default observer(function ProfileScreen() {
  const { selfStore, homePageStore } = createStores();
  const { top } = useSafeAreaInsets();
  const user = selfStore.userInfo;
  const userId = user?.id;
  const isMember = selfStore.isApproved();

  useEffect(() => {
    if (userId && isMember) homePageStore.getWorldWallListWithUserId(RefreshState.FirstLoad, userId);
  }, [homePageStore, userId, isMember]);

  if (!user) return null;
  if (!isMember)
    return (
      <View style={styles.page}>
        <MembershipOffer />
        <View style={[styles.above, { top }]}>
          <TitleBar />
        </View>
      </View>
    );
  return (
    <PostsPage
      isSelf
      isTab
      userId={userId}
      user={user}
      reloadUser={selfStore.refresh}
      header={<MyCenterHeader />}
      bar={(scrolled) => <TitleBar name={scrolled ? user.nickname : undefined} />}
    />
  );
});

const TitleBar = observer(({ name }: { name?: string }) => {
  const { bubbleStore } = createStores();
  const { hyphenateNum = 0, notificationNum = 0 } = bubbleStore.showMainBubble?.profile ?? {};
  return (
    <View>
      <Header dark left={null} style={styles.bar}>
        <Text role="heading" numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </Header>
      <View style={styles.entries} pointerEvents="box-none">
        <Entry
          icon="set_icon"
          label={translate('settings')}
          page="SetInfoScreen"
          dot={hyphenateNum > 0 || !bubbleStore.isClickSetInfo}
        />
        <Entry
          icon="notificationIcon"
          label={translate('notifications')}
          page="NotificationListScreen"
          dot={notificationNum > 0}
        />
      </View>
    </View>
  );
});

interface EntryProps {
  icon: PictureName;
  label: string;
  page: PlainPage;
  /** Shows a dot, if there is something new on the page. */
  dot: boolean;
}

const Entry = ({ icon, label, page, dot }: EntryProps) => (
  <Tap label={label} onPress={() => ui.open(page)} style={styles.entry}>
    <Picture name={icon} height={17 * W} tint={colors.nightWords} />
    {dot && <Dot corner={[8, 7]} />}
  </Tap>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  above: across,
  bar: { backgroundColor: 'transparent' },
  name: { fontSize: 17 * W, fontWeight: '600', color: colors.nightWords },
  entries: {
    ...row,
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 6 * W,
  },
  entry: { ...centred, width: touch, height: touch },
});
