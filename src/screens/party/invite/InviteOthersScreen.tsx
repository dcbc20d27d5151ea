import { observer } from 'mobx-react-lite';
import { createContext, useContext, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CountBadge } from '../../../components/Badge';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { LetterList } from '../../../components/list/LetterList';
import { RowList } from '../../../components/list/RowList';
import { usePull } from '../../../components/list/usePull';
import { Waiting } from '../../../components/list/Waiting';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { circle, colors, row, W } from '../../../components/theme';
import { useLoad } from '../../../components/useLoad';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { MemberRow, rowHeight } from '../../../components/user/MemberRow';
import { config } from '../../../core/config';
import { createStores } from '../../../core/registry';
import { sleep } from '../../../core/sleep';
import type { PageProps } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubInfo } from '../../../models/club';
import type { Friend } from '../../../models/friend';
import { TwoTabs } from '../lists/TwoTabs';
import { type Invited, PartyInvitations } from './invitations';

const InvitationsContext = createContext<PartyInvitations | null>(null);

/** The page on which friends and whole clubs are invited to a party. */
export default observer(function InviteOthersScreen({ route }: PageProps<'InviteOthersScreen'>) {
  const screen = useScreen();
  const [invitations] = useState(() => new PartyInvitations(route.params.partyId));
  const [index, setIndex] = useState<0 | 1>(0);
  useLoad(() => invitations.limitClubs());
  return (
    <Screen title={translate('invitesFriendsToParty')} header={false}>
      <InvitationsContext value={invitations}>
        <TwoTabs
          titles={[translate('myFriend'), translate('myClub')]}
          titleWidth={92}
          pages={[<Friends key="friends" />, <Clubs key="clubs" />]}
          index={index}
          onIndex={setIndex}
          left={
            <Tap onPress={() => screen.close()}>
              <Text style={styles.cancel}>{translate('cancel')}</Text>
            </Tap>
          }
          right={
            <Tap onPress={() => invitations.send()} style={styles.invite}>
              <Text style={styles.inviteText}>{translate('onlyInvite')}</Text>
              <CountBadge gold count={invitations.count} />
            </Tap>
          }
        />
      </InvitationsContext>
    </Screen>
  );
});

/** Returns whether a friend or club is selected for the invitation, or why it can't be invited. */
function useChoice(kind: 'friends' | 'clubs', { id, name }: Invited) {
  const choice = useContext(InvitationsContext)![kind];
  const reason = choice.reasonFor(id);
  return {
    selected: choice.has(id),
    reason,
    onPress: reason ? undefined : () => choice.toggle({ id, name }),
  };
}

/** The minimum time that the refresh indicator is shown, in milliseconds. */
const pulled = 1000;

const Friends = observer(() => {
  const { selfStore } = createStores();
  const groups = selfStore.friendList?.list ?? [];
  // If the request fails, the friends that are shown already stay.
  const pull = usePull(() => Promise.allSettled([selfStore.fetchFriendList(), sleep(pulled)]));
  return (
    <LetterList
      groups={groups.map(({ group, items }) => ({ title: group, data: items }))}
      Row={PartyInviteFriendRow}
      rowHeight={rowHeight}
      keyOf={({ user_id }) => String(user_id)}
      refreshControl={pull}
      empty={selfStore.friendList ? undefined : <Waiting />}
    />
  );
});

const PartyInviteFriendRow = observer(({ item: friend }: { item: Friend }) => {
  const id = String(friend.user_id);
  return <MemberRow user={{ ...friend, id }} {...useChoice('friends', { id, name: friend.nickname })} />;
});

const Clubs = observer(() => {
  const { allClubList, areClubsKnown } = createStores().selfStore;
  return (
    <RowList
      data={allClubList}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <PartyInviteClubRow club={item} />}
      ListEmptyComponent={
        areClubsKnown ? (
          <EmptyList type={EmptyListIconType.People} text={translate('noneClub')} />
        ) : (
          <Waiting />
        )
      }
    />
  );
});

const PartyInviteClubRow = observer(({ club }: { club: ClubInfo }) => {
  const { selfStore } = createStores();
  return (
    <MemberRow
      user={{}}
      name={club.name}
      picture={
        <MemberPicture
          uri={club.owner?.avatar ?? selfStore.userInfo?.avatar}
          thumb={config.imgSize.userAvatarSize_100_100}
          style={styles.club}
        />
      }
      tags={
        <View>
          <Text style={styles.count}>
            ({club.member_num}
            {translate('persons')})
          </Text>
        </View>
      }
      {...useChoice('clubs', club)}
    />
  );
});

const styles = StyleSheet.create({
  cancel: { fontSize: 15 * W, color: colors.words },
  invite: { ...row, gap: 4 * W },
  inviteText: { fontSize: 15 * W, fontWeight: '600', color: colors.goldInk },
  club: { ...circle(48) },
  count: { fontSize: 14 * W, color: colors.softWords },
});
