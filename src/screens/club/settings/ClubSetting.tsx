import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { ProfileInfoRow } from '../../../components/form/ProfileInfoRow';
import { Heading } from '../../../components/Heading';
import { RowList } from '../../../components/list/RowList';
import { Waiting } from '../../../components/list/Waiting';
import { LoadingPage } from '../../../components/screen/LoadingPage';
import { Screen } from '../../../components/screen/Screen';
import { useScrolled } from '../../../components/screen/useScrolled';
import { colors, hairline, W, wideEdge } from '../../../components/theme';
import { useUntried } from '../../../components/untried';
import { useChange } from '../../../components/useChange';
import { useLoad } from '../../../components/useLoad';
import { whenKnown } from '../../../components/whenKnown';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { dailyCost } from '../../../services/club/dailyCost';
import { UserUtil } from '../../../services/user/UserUtil';
import { ownTime } from '../../../utils/time/ownTime';
import { useClubEvents } from '../useClubEvents';
import { useClubMembers } from '../useClubMembers';
import { leaveClub } from './leaveClub';
import { MemberTile, type Tile } from './MemberGrid';
import { roleIn } from './roleIn';
import { SwitchLine } from './SwitchLine';
import { mute, setPrivate, setVideo } from './switches';

/**
 * The settings of a club. Its owner and secretaries can change them; every member can leave the club here.
 */
export default observer(function ClubSetting({ route }: PageProps<'ClubSetting'>) {
  const { type, clubId } = route.params;
  const { clubInfoStore, clubMemberListStore } = createStores();
  const [scrolled, onScroll] = useScrolled();
  const { isOwner, isManager } = roleIn(clubId, type);
  const club = clubInfoStore.getClubInfo(clubId);
  useClubEvents(clubId, club?.name ?? '');

  const [noMembers, askMembers] = useClubMembers(clubId);
  const [failure, again] = useLoad(() => clubInfoStore.getClubInfoWithApi(clubId), [clubInfoStore, clubId]);
  useChange(eventConfig, 'clubChangeEvent', (event) => sameId(event?.club.id, clubId) && again());
  if (!club) return <LoadingPage failure={failure} onRetry={again} />;

  const members = clubMemberListStore.getClubMembers(clubId);
  // Until the members have loaded, their number in the club's record keeps their room.
  const awaited = noMembers ? [] : Array.from({ length: club.member_num ?? 0 }, (_, at) => at);
  const people: Tile[] = members.length ? [...members] : awaited;
  const tiles: Tile[] = people.length && isManager ? [...people, 'invite', 'remove'] : people;
  const title = translate(isOwner ? 'groupSettings' : 'otherClubSetting');
  return (
    <Screen title={scrolled ? title : ''}>
      <RowList
        numColumns={5}
        data={tiles}
        keyExtractor={(tile) => String(typeof tile === 'object' ? tile.id : tile)}
        renderItem={({ item }) => <MemberTile tile={item} clubId={clubId} />}
        columnWrapperStyle={styles.columns}
        contentContainerStyle={styles.list}
        scrollEventThrottle={16}
        onScroll={onScroll}
        ListHeaderComponent={<Heading text={title} edge={wideEdge} />}
        ListFooterComponent={
          <View>
            {!people.length && <Waiting tight failure={noMembers} onRetry={askMembers} />}
            <View style={styles.line} />
            <Rows clubId={clubId} type={type} />
            <Button
              outlined
              text={translate(isOwner ? 'dismissClub' : 'deleteAndLeaveClub').trim()}
              onPress={() => leaveClub(clubId, isOwner)}
              style={styles.leave}
            />
          </View>
        }
      />
    </Screen>
  );
});

/** The rows of a club's settings, most of which open a page of their own. */
const Rows = observer(({ clubId, type }: { clubId: string; type: 'self' | 'other' }) => {
  const { clubInfoStore, clubMemberListStore, selfStore } = createStores();
  const { isOwner, isSecretary, isManager, secretaries, ownerVip } = roleIn(clubId, type);
  const dots = {
    detail: `clubDetail_${clubId}_`,
    task: `clubTask_${clubId}_`,
    secretary: `clubSecretary_${clubId}_`,
    private: 'clubPrivate_',
    superClub: 'clubNeedVideo_',
  };
  const untried = useUntried(Object.values(dots));
  // Leaving the page hides the "new" dot of private mode.
  useEffect(
    () => () => {
      if (isManager) untried.use('clubPrivate_');
    },
    [untried, isManager],
  );

  const club = clubInfoStore.getClubInfo(clubId)!;
  const isSuper = selfStore.isSuperClub(clubId);

  const row = (
    label: TextKey,
    content: ReactNode,
    open?: () => void,
    { dot, isRose, ...value }: { dot?: string; isRose?: boolean; note?: string; lines?: 2 } = {},
  ) => (
    <ProfileInfoRow
      clubFlag
      borderBottomFlag
      left={translate(label)}
      content={content}
      isRose={isRose}
      {...value}
      contentColor={isRose ? styles.gold : styles.value}
      rightImg={open !== undefined}
      clubShowRed={untried.has(dot)}
      onNavigation={() => {
        untried.use(dot);
        open?.();
      }}
    />
  );
  const edit = (page: 'ClubNameScreen' | 'ClubMoneyScreen' | 'ClubTimeScreen' | 'ClubDescScreen') => () =>
    ui.open(page, { clubId, type: 'update' });

  const areKnown = clubMemberListStore.getClubMembers(clubId).length > 0;
  const openSecretaries = () => {
    if (!areKnown) return;
    if (secretaries.length) ui.open('ClubSecretaryScreen', { clubId });
    else ui.open('ClubAddSecretaryScreen', { clubId, type: 'new' });
  };
  const secretaryText =
    secretaries.length > 1
      ? `${secretaries.length}${translate('onlyPeople')}`
      : (secretaries[0]?.nickname ?? translate('addClubSecretary'));

  const time = club.send_time?.time.slice(0, -3) ?? '';
  const sendTime = `${translate('everyday')} ${time}\n${time && ownTime(time).trim()}`.trim();
  return (
    <>
      {row('detailsOfClub', club.name, () => ui.open('ClubDetailScreen', { clubID: clubId, club }), {
        dot: dots.detail,
      })}
      {isManager && row('nameOfClub', club.name, edit('ClubNameScreen'))}
      {isOwner &&
        row('secretary', whenKnown(areKnown ? secretaryText : undefined), openSecretaries, {
          dot: dots.secretary,
        })}
      {isManager &&
        row(
          'dailyRedPacketAmount',
          `${club.packet_money ?? 0}${translate('peopleMoney')}`,
          edit('ClubMoneyScreen'),
          { isRose: true, note: dailyCost(club) },
        )}
      {!isManager &&
        row('redPacketReceivedInTotal', club.total_receive_money ?? 0, undefined, { isRose: true })}
      {row('sendingTimeOfRedPacket', sendTime, isManager ? edit('ClubTimeScreen') : undefined, { lines: 2 })}
      {isManager && row('clubIntro', club.notice, edit('ClubDescScreen'))}
      {isManager && row('taskOfClub', '', () => ui.open('ClubTaskScreen', { clubId }), { dot: dots.task })}
      {isManager &&
        !isSuper &&
        row(
          'superClub',
          '',
          () =>
            ui.open('ClubUpdateScreen', {
              clubId,
              isCanUpdateClub: ownerVip === undefined || ownerVip >= UserUtil.getUpgradeSuperClubVip(),
              isSecretary,
            }),
          { dot: dots.superClub },
        )}
      {isManager && isSuper && (
        <SwitchLine
          text={translate('clubSetApplyVideo')}
          value={clubInfoStore.getVideoApplySwitch(clubId) === true}
          onAsk={(on) => setVideo(clubId, on)}
        />
      )}
      <SwitchLine
        text={translate('muteNotifications')}
        value={clubInfoStore.getSwitch(clubId) === true}
        onAsk={(on) => mute(clubId, on)}
      />
      {isManager && (
        <SwitchLine
          text={translate('privateClub')}
          description={translate('privateClubDesc')}
          dot={untried.has(dots.private)}
          value={clubInfoStore.getPrivacySwitch(clubId) === true}
          onAsk={(on) => setPrivate(clubId, on, ownerVip)}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: 48 * W },
  columns: { paddingHorizontal: 16 * W },
  line: {
    borderTopWidth: hairline,
    marginTop: 12 * W,
    marginHorizontal: wideEdge,
    borderTopColor: '#BFBFBF',
  },
  value: { fontSize: 15 * W, color: colors.softWords },
  gold: { fontSize: 15 * W, color: colors.goldInk },
  leave: { marginTop: 40 * W, marginHorizontal: wideEdge },
});
