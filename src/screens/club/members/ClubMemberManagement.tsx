import { observer } from 'mobx-react-lite';
import { createContext, useContext, useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { RowList } from '../../../components/list/RowList';
import { usePull } from '../../../components/list/usePull';
import { Waiting } from '../../../components/list/Waiting';
import { Roses } from '../../../components/Roses';
import { Screen } from '../../../components/screen/Screen';
import { TickerRoom } from '../../../components/screen/TickerRoom';
import { Tap } from '../../../components/Tap';
import { colors, row, type, W } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { PersonRow } from '../../../components/user/PersonRow';
import { createStores } from '../../../core/registry';
import { type PageProps, pageInFront, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { isolated } from '../../../i18n/isolated';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { ClubMemberType, ClubPacketStatus, type ClubUser } from '../../../models/club';
import { ClubUtil } from '../../../services/club/ClubUtil';
import { confirm } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';
import { isMe } from '../../../services/user/isMe';
import { useClubMembers } from '../useClubMembers';

const packets: Record<number, TextKey | undefined> = {
  [ClubPacketStatus.NotSend]: 'unsent',
  [ClubPacketStatus.Received]: 'received',
  [ClubPacketStatus.CanotReceive]: 'NotToReceive',
};

/** Tells the rows of members whether they have a remove button (`managing`), and what it does. */
const Manage = createContext<{ managing: boolean; remove: (member: ClubUser) => unknown }>({
  managing: false,
  remove: () => {},
});

/** The club's other members and what they received from its red packets. Managers can remove members here. */
export default observer(function ClubMemberManagement({ route }: PageProps<'ClubMemberManagement'>) {
  const { clubId } = route.params;
  const { selfStore, clubMemberListStore } = createStores();
  const [managing, setManaging] = useState(false);
  const [failure, again] = useClubMembers(clubId);
  const pull = usePull(again);
  const everybody = clubMemberListStore.getClubMembers(clubId);

  const remove = async ({ id, nickname }: ClubUser) => {
    const text = translate('areYouSureToRemove') + isolated(nickname) + translate('fromTheClub');
    if (!(await confirm('removalConfirmation', { text }, 'remove'))) return;
    const isHere = pageInFront();
    try {
      await underLateLoading(() => clubApi.removeClubMember(clubId, id));
    } catch (failure) {
      const refusals: Refusals = {
        'User R Not Club Member'() {
          ui.toast(translate('userHasLeavedWhenSettingWhitelist'));
          again();
        },
        'No authority': 'noKickSecretaryText',
        'No kick owner': 'noKickOwnerText',
      };
      tellRefusal(
        failure,
        refusals,
        ({ status }) => status === 403 && ui.toast(format(translate('notRemoved'), { name: nickname })),
      );
      return;
    }
    clubMemberListStore.removeClubMember(clubId, id);
    selfStore.operateClubSecretary(clubId, [{ id, type: ClubMemberType.Normal }]);
    selfStore.changeClubMemberNum(clubId, -1);
    OverlayUtil.showPaySuccess(translate('removeSuccessfully'), isHere());
  };

  const latest = useLatest(remove);
  const manage = useMemo(
    () => ({ managing, remove: (member: ClubUser) => latest.current(member) }),
    [managing],
  );

  return (
    <Screen
      title={translate('memberManage').trim()}
      right={{
        text: translate(managing ? 'finished' : 'manage').trim(),
        gold: managing,
        onPress: () => setManaging(!managing),
      }}
    >
      <Manage.Provider value={manage}>
        <RowList
          data={everybody.filter(({ id }) => !isMe(id))}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <ClubMemberRow member={item} />}
          refreshControl={pull}
          ListFooterComponent={TickerRoom}
          ListEmptyComponent={
            everybody.length ? (
              <EmptyList type={EmptyListIconType.People} text={translate('noMemberInYourClub')} />
            ) : (
              <Waiting failure={failure} onRetry={again} />
            )
          }
        />
      </Manage.Provider>
    </Screen>
  );
});

const ClubMemberRow = observer(({ member }: { member: ClubUser }) => {
  const { managing, remove } = useContext(Manage);
  const { nickname, type, packet_status, total_receive_money } = member;
  const isReceived = packet_status === ClubPacketStatus.Received;
  return (
    <PersonRow
      user={member}
      role={ClubUtil.changeAvatarTypeByMemberType(type)}
      end={
        managing ? (
          <Tap label={`${translate('moveClub')} ${nickname}`} onPress={() => remove(member)}>
            <Text style={styles.remove}>{translate('moveClub')}</Text>
          </Tap>
        ) : (
          <Text style={[styles.label, isReceived && styles.received]}>
            {translate(packets[packet_status!] ?? 'unreceived')}
          </Text>
        )
      }
    >
      <View style={styles.line}>
        <Text style={styles.label}>{translate('totalGet')}</Text>
        <Roses count={total_receive_money ?? 0} />
      </View>
    </PersonRow>
  );
});

const styles = StyleSheet.create({
  line: { ...row, columnGap: 6 * W },
  label: { fontSize: type.fine, color: colors.softWords },
  received: { color: colors.goldInk },
  remove: { fontSize: 14 * W, color: colors.danger },
});
