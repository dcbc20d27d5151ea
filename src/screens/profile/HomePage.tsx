import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Header } from '../../components/screen/Header';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, row, W } from '../../components/theme';
import { useLoad, useStateOf } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { UserInfo } from '../../models/user';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { isMe } from '../../services/user/isMe';
import { RefreshState } from '../../stores/paging/PagedList';
import { asMember } from './access';
import { NewMemberTag, VipTag } from './badges';
import { badgesOf } from './badgesOf';
import { HomePageHeader } from './HomePageHeader';
import { PostsPage } from './PostsPage';

interface Props {
  route?: { params?: { userID?: string | number } };
  /** The member whose card is in view, when the page is shown beside the feed of the Home tab. */
  userID?: string | number;
  isInHomeScreen?: boolean;
  /** Called by the back button, instead of going back. */
  onClickBack?: () => void;
}

/** The public page of a member. */
export default observer(function HomePage({ route, userID, isInHomeScreen = false, onClickBack }: Props) {
  const screen = useScreen();
  const { homePageStore, homeTabStore } = createStores();
  const userId = String(route?.params?.userID ?? userID ?? '');
  const { user, isSelf, hasCome, failure, reload } = useRecord(userId);

  useEffect(() => {
    if (!userId) return;
    homePageStore.addUserInfoUse(userId);
    homePageStore.getWorldWallListWithUserId(RefreshState.FirstLoad, userId);
    return () => {
      homePageStore.minusUserInfoUse(userId);
      // Beside the feed, the page shows one member after the other: discard their posts, which would pile up.
      if (isInHomeScreen) homePageStore.removeWorldWallListWithUserId(userId);
    };
  }, [homePageStore, userId, isInHomeScreen]);

  const report = () => offer(['reportTheUser', asMember(() => ui.open('OffencePage', { user_id: userId }))]);

  return (
    <PostsPage
      userId={userId}
      user={user}
      isSelf={isSelf}
      reloadUser={reload}
      isLoading={!hasCome && !failure}
      active={!isInHomeScreen || homeTabStore.outIndex === 1}
      header={
        <HomePageHeader
          userInfo={user}
          isSelf={isSelf}
          hasCome={hasCome}
          failure={failure}
          onRetry={reload}
        />
      }
      bar={(scrolled) => (
        <Header
          dark
          style={styles.bar}
          left={{
            icon: 'icon_white_back',
            label: translate('backApp'),
            onPress: onClickBack ?? (() => screen.close()),
          }}
          right={
            isSelf ? null : { icon: 'homePageMoreIcon', label: translate('reportTheUser'), onPress: report }
          }
        >
          {scrolled ? <CompactTitle user={user} isSelf={isSelf} /> : <View />}
        </Header>
      )}
    />
  );
});

/**
 * Returns a member's record: from the store for the signed-in member, from the service for others. Until it
 * is loaded, only the known name and picture are returned.
 */
function useRecord(userId: string) {
  const { selfStore, userStore } = createStores();
  const isSelf = isMe(userId);
  const [loaded, setLoaded] = useStateOf<UserInfo>([userId], 'member');
  const [failure, reload] = useLoad(async () => {
    if (!userId) return;
    if (isSelf) return selfStore.updateUserInfoWithApi();
    const user = await userStore.fetchUserInfo(userId);
    setLoaded(user);
    selfStore.localUpdateFriendInfo(user).catch(() => {});
  }, [userId, isSelf, selfStore, userStore, setLoaded]);

  const known = useMemo(() => (userId ? userStore.syncGetUser(userId) : undefined), [userStore, userId]);
  const hasCome = isSelf || loaded !== undefined;
  const other = loaded ?? known;
  const user: Partial<UserInfo> = (isSelf ? selfStore.userInfo : other) ?? {};
  return { user, isSelf, hasCome, failure, reload };
}

/** The member's name in the bar at the top, once the header has left the screen. */
const CompactTitle = observer(({ user, isSelf }: { user: Partial<UserInfo>; isSelf: boolean }) => {
  const badge = useRef<View>(null);
  const { isNew } = badgesOf(user, isSelf);
  const vip = Number(user.vip ?? 0);
  return (
    <View style={styles.title}>
      <Text role="heading" numberOfLines={1} style={styles.name}>
        {user.nickname}
      </Text>
      {isNew && <NewMemberTag />}
      {!isNew && vip > 0 && (
        <View ref={badge}>
          <Tap onPress={() => OverlayUtil.showVipModal(badge.current, 'center')}>
            <VipTag vip={vip} />
          </Tap>
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { backgroundColor: 'transparent' },
  title: { ...row, maxWidth: '100%', columnGap: 6 * W },
  name: { flexShrink: 1, fontSize: 17 * W, fontWeight: '600', color: colors.nightWords },
});
