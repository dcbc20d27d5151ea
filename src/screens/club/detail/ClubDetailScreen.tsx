import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isGone } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import { Button } from '../../../components/Button';
import { PagedListView } from '../../../components/list/PagedListView';
import { Picture } from '../../../components/Picture';
import { Roses } from '../../../components/Roses';
import { Header } from '../../../components/screen/Header';
import { LoadingPage } from '../../../components/screen/LoadingPage';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import {
  across,
  atFoot,
  colors,
  edge,
  hairline,
  lineAbove,
  row,
  Style,
  type,
  W,
} from '../../../components/theme';
import { useChange } from '../../../components/useChange';
import { useFreshLoad } from '../../../components/useLoad';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { isYes } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { type PageProps, pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubInfo, ClubUser } from '../../../models/club';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { openHomePage } from '../../../services/user/openHomePage';
import { PagedList } from '../../../stores/paging/PagedList';
import { shortAmount } from '../../../utils/text/shortAmount';
import { joinRefusals, tellClubRefusal, tooManyClubs } from '../refusals';
import { useClubEvents } from '../useClubEvents';
import { OwnerPhoto } from './OwnerPhoto';

/** The member's relation to the club, as the service numbers it. */
enum Standing {
  None = 0,
  Applied = 1,
  Member = 2,
  MayInvite = 3,
}

/** The public page of a club, where members apply to join. */
export default observer(function ClubDetailScreen({ route }: PageProps<'ClubDetailScreen'>) {
  const { params } = route;
  const clubId = String(params.club?.id ?? params.clubID);
  const [club, setClub] = useState(params.club);
  const [standing, setStanding] = useState<Standing>();
  const [scrolled, setScrolled] = useState(false);
  const [members] = useState(
    () =>
      new PagedList<ClubUser>({
        limit: 40,
        load: ({ pos, limit }) => clubApi.getClubMemberList(clubId, pos, limit),
        keyOf: ({ id }) => id,
      }),
  );
  const isPrivate = isYes(club?.flag_privacy);
  const isKnown = club !== undefined;
  const isLost = useClubEvents(clubId, club?.name ?? '');

  const [failure, again] = useFreshLoad(async () => {
    const answer = await clubApi.getClubInfo(clubId);
    setClub(answer);
    setStanding(answer.membership_flag);
  }, [clubId]);
  useEffect(() => {
    if (failure && isKnown && !isLost)
      ui.toast(translate(isGone(failure) ? 'noClubMatched2' : 'outTimeContent'));
  }, [failure, isKnown, isLost]);

  const count = club?.member_num;
  // biome-ignore lint/correctness/useExhaustiveDependencies: reload when the number of members changes
  useEffect(() => {
    if (isPrivate) members.clear();
    else if (isKnown) members.load();
  }, [members, isKnown, isPrivate, count]);

  useChange(eventConfig, 'clubChangeEvent', (event) => sameId(event?.club.id, clubId) && again());
  useChange(eventConfig, 'clubApplicationEvent', (event) => {
    if (event?.clubId === clubId) setStanding(Standing.Applied);
  });

  if (!club) return <LoadingPage failure={failure} onRetry={again} />;

  const photo = Style.Constants.scrolledWidth;
  return (
    <Screen header={null} dark>
      <View style={styles.page}>
        <Title club={club} solid={scrolled} />
        <PagedListView
          numColumns={4}
          pull={false}
          paged={members}
          Row={MemberTile}
          keyOf={({ id }) => id}
          footerTexts={{ noMoreData: '' }}
          contentContainerStyle={styles.list}
          ListHeaderComponent={<About club={club} isPrivate={isPrivate} />}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > photo - 120 * W)}
        />
        <Footer clubId={clubId} club={club} standing={standing} onStanding={setStanding} />
      </View>
    </Screen>
  );
});

/**
 * The header of a club's page: transparent above the photo, and black once the photo has been scrolled away.
 */
const Title = ({ club, solid }: { club: ClubInfo; solid: boolean }) => (
  <View style={[styles.title, solid && styles.solid]}>
    <Header over>
      <View style={styles.line}>
        <Text role="heading" numberOfLines={1} style={styles.clubName}>
          {club.name}
        </Text>
        {isYes(club.flag_super_club) && <Picture name="superClubIcon" />}
      </View>
    </Header>
  </View>
);

const About = observer(({ club, isPrivate }: { club: ClubInfo; isPrivate: boolean }) => (
  <View>
    <OwnerPhoto club={club} />
    <View style={[styles.notice, !isPrivate && styles.framed]}>
      <Text style={styles.noticeText}>{club.notice || translate('noClubNotice')}</Text>
      <View style={styles.line}>
        <Text style={styles.label}>{translate('sentInTotal').trim()}</Text>
        <Roses count={shortAmount(club.total_packet_money)} />
      </View>
    </View>
    {isPrivate && (
      <View style={styles.private}>
        <Picture name="privateClubBg" />
        <Text style={styles.privateText}>{translate('privateClubDetailTip')}</Text>
      </View>
    )}
  </View>
));

const MemberTile = ({ item: member }: { item: ClubUser }) => (
  <Tap label={member.nickname} onPress={() => openHomePage(member.id)} style={styles.tile}>
    <UserAvatar user={member} size={68 * W} />
    <Text numberOfLines={1} style={styles.nickname}>
      {member.nickname}
    </Text>
  </Tap>
);

interface FooterProps {
  clubId: string;
  club: ClubInfo;
  standing: Standing | undefined;
  onStanding: (standing: Standing) => void;
}

/** The button at the bottom of a club's page: apply to join, or invite friends. */
const Footer = observer(({ clubId, club, standing, onStanding }: FooterProps) => {
  const { bottom } = useSafeAreaInsets();
  // True if the member was accepted into the club while the page was open.
  const hasJoined = standing !== Standing.MayInvite && createStores().selfStore.isMyClubOrJoinClub(clubId);
  if (standing === undefined || standing === Standing.Member || hasJoined) return null;

  const apply = async () => {
    const isHere = pageInFront();
    try {
      await underLateLoading(() => clubApi.checkApplyJoinClub(clubId));
    } catch (failure) {
      tellClubRefusal(failure, {
        ...joinRefusals,
        'Club Num Limit': tooManyClubs('confirm'),
        'Max Club Num': { title: 'FailedApply', content: 'maximumNumberShort', button: 'iKnow' },
        'Already In Club': () => onStanding(Standing.Member),
      });
      return;
    }
    const wantsVideo =
      isYes(club.flag_super_club) && isYes(club.flag_super_club_video) && createStores().selfStore.isWoman();
    if (!isHere()) return;
    if (wantsVideo) ui.openAbove('ClubRequestVideoScreen', { clubID: clubId });
    else ui.openAbove('ClubRequestScreen', { clubID: clubId, clubName: club.name });
  };

  const waits = standing === Standing.Applied;
  const invites = standing === Standing.MayInvite;
  const text = translate(waits ? 'inProcessing' : invites ? 'inviteClubMember' : 'applyToJoin').trim();
  return (
    <View style={[styles.footer, { paddingBottom: bottom + 10 * W }]}>
      <Button
        text={text}
        disabled={waits}
        onPress={() => (invites ? ui.open('ClubInvitingMembers', { clubId }) : apply())}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  list: { paddingBottom: (Style.Constants.scrollBar ? 16 : 96) * W },
  title: { ...across, zIndex: 1, top: 0 },
  solid: { backgroundColor: colors.night },
  line: { ...row, maxWidth: '100%', columnGap: 6 * W },
  clubName: { flexShrink: 1, fontSize: 17 * W, fontWeight: '700', color: colors.nightWords },

  notice: { margin: 16 * W, rowGap: 12 * W },
  framed: { padding: 16 * W, borderRadius: 6 * W, borderWidth: hairline, borderColor: colors.line },
  noticeText: { fontSize: 15 * W, lineHeight: 22 * W, color: colors.words },
  label: { fontSize: 13 * W, color: colors.softWords },
  private: { alignItems: 'center', paddingVertical: 24 * W },
  /** The text about a private club, positioned below the lock in the picture. */
  privateText: {
    position: 'absolute',
    top: 24 * W + 98 * W,
    fontSize: 14 * W,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.gold,
  },

  tile: { alignItems: 'center', rowGap: 6 * W, paddingVertical: 8 * W },
  nickname: { maxWidth: 80 * W, fontSize: type.fine, color: colors.words },

  footer: {
    ...lineAbove,
    ...atFoot,
    paddingTop: 10 * W,
    paddingHorizontal: edge,
    backgroundColor: 'rgba(255,255,255,0.96)',
  },
});
