import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { partyApi } from '../../../api/partyApi';
import { Button } from '../../../components/Button';
import { Heading } from '../../../components/Heading';
import { Picture, type PictureName } from '../../../components/Picture';
import { Group, Row, SavedSwitchRow } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { useWhileFront } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, Style, type, W } from '../../../components/theme';
import { AwaitedUser } from '../../../components/user/AwaitedUser';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { flagOf, isYes } from '../../../core/enums';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { type PageProps, pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { type PartyMember, PartyMemberType, PartyStatus } from '../../../models/party';
import { chatService } from '../../../services/chat/chatService';
import { confirm } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { openHomePage } from '../../../services/user/openHomePage';

const over: PartyStatus[] = [PartyStatus.Canceled, PartyStatus.Ended];

const tell = (failure: unknown) =>
  tellRefusal(failure, { 'U R Not Member': 'leftThisParty' }, 'outTimeContent');

function leaveChat(isHere: () => boolean): void {
  const { selfStore, renderStore } = createStores();
  selfStore.refresh();
  renderStore.setChatIndex(0);
  OverlayUtil.showPaySuccess(translate('leaveSuccessfully2'), isHere());
  if (isHere()) ui.reset(NavigationType.Message);
}

/** Asks before the member leaves a party, because the chat's messages are then deleted. */
async function quit(partyId: string): Promise<void> {
  if (!(await confirm('dropPartyGroup', 'leavePartyContent', 'deleteAndLeave'))) return;
  const isHere = pageInFront();
  try {
    await underLateLoading(() => chatService.quitParty(partyId));
    leaveChat(isHere);
  } catch (failure) {
    tellRefusal(
      failure,
      { 'U R Not Member': () => leaveChat(isHere), 'Party Status Wrong': 'partyOverCanQuitGroup' },
      'outTimeContent',
    );
  }
}

/** The settings of a party's chat: its members, muting, and leaving. */
export default observer(function PartyChatSetScreen({ route }: PageProps<'PartyChatSetScreen'>) {
  const { partyChatInfo: given } = route.params;
  const partyId = given.id;
  const { partyChatStore: store, selfStore } = createStores();
  const party = store.getPartyChatInfo(partyId) ?? given;
  const [members, setMembers] = useState<PartyMember[]>();

  useWhileFront(() => {
    // Reload on return: members are invited and removed on other pages.
    partyApi.getPartyMemberList(partyId).then(
      ({ list }) => setMembers(list ?? []),
      (failure) => {
        setMembers((known) => known ?? []);
        tell(failure);
      },
    );
  });
  useEffect(() => {
    partyApi
      .getPartyDetail(partyId)
      .then(
        ({ user, assistant }) => store.insertPartyAdministrators(partyId, user.id, assistant?.id ?? ''),
        tell,
      );
  }, [store, partyId]);

  const role = store.getPartyMemberType(partyId, selfStore.userInfo?.id ?? '');
  const ownerId = store.partyAdministrators.get(partyId)?.owner_id ?? '';
  const mayLeave = ownerId !== '' && (role !== PartyMemberType.Owner || over.includes(party.status));

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Heading text={translate('groupMessage')} />
        <View style={styles.members}>
          {!members &&
            // The guests and their host.
            Array.from({ length: party.join_num + 1 }, (_, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
              <View key={at} style={styles.cell}>
                <AwaitedUser size={size} nameStyle={styles.name} />
              </View>
            ))}
          {members?.map(({ user }) => (
            <View key={user.id} style={styles.cell}>
              <UserAvatar
                user={user}
                size={size}
                role={roles[store.getPartyMemberType(partyId, user.id)]}
                onPress={() => openHomePage(user.id)}
              />
              <Text numberOfLines={1} style={styles.name}>
                {user.nickname}
              </Text>
            </View>
          ))}
          {role !== PartyMemberType.Normal && (
            <>
              <Tile
                icon="party_add3"
                label={translate('onlyInvite')}
                onPress={() => ui.open('InviteOthersScreen', { partyId })}
              />
              <Tile
                icon="party_reduce3"
                label={translate('removePartyMember')}
                onPress={() => ui.open('PartyRemoveMemberScreen', { partyId })}
              />
            </>
          )}
        </View>
        <Group>
          <Row
            text={translate('partyDetails')}
            value={party.name}
            onPress={() => ui.open('PartyDetailScreen', { partyId })}
          />
        </Group>
        <Group>
          <SavedSwitchRow
            text={translate('alwaysOnTop')}
            value={isYes(party.flag_top)}
            save={(on) => chatService.setPartyTop(partyId, flagOf(on)).catch(tell)}
          />
          <SavedSwitchRow
            text={translate('muteNotification')}
            value={isYes(party.flag_no_disturb)}
            save={(on) => chatService.setPartyMask(partyId, flagOf(on)).catch(tell)}
          />
        </Group>
        {mayLeave && (
          <Button
            outlined
            text={translate('dropPartyGroup')}
            onPress={() => quit(partyId)}
            style={styles.leave}
          />
        )}
      </ScrollView>
    </Screen>
  );
});

const roles = {
  [PartyMemberType.Normal]: undefined,
  [PartyMemberType.Owner]: 'owner',
  [PartyMemberType.Secretary]: 'secretary',
} as const;

const Tile = ({ icon, label, onPress }: { icon: PictureName; label: string; onPress: () => void }) => (
  <View style={styles.cell}>
    <Tap label={label} onPress={onPress}>
      <Picture name={icon} size={size} />
    </Tap>
  </View>
);

const size = Math.floor((Style.Constants.scrolledWidth - 136 * W) / 5);

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  members: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 16 * W,
    paddingHorizontal: 12 * W,
    paddingBottom: 24 * W,
  },
  cell: { width: '20%', alignItems: 'center', gap: 7 * W },
  name: { maxWidth: size + 8 * W, fontSize: type.fine, lineHeight: 16 * W, color: colors.softWords },
  leave: { marginTop: 24 * W, marginHorizontal: 16 * W },
});
