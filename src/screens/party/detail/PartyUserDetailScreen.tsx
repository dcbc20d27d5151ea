import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { partyApi } from '../../../api/partyApi';
import { Backdrop } from '../../../components/Backdrop';
import { Picture, type PictureName } from '../../../components/Picture';
import { Header } from '../../../components/screen/Header';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { centred, circle, colors, edge, goldShine, hairline, row, W } from '../../../components/theme';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { UserNameLine } from '../../../components/user/UserNameLine';
import { Flag } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { type PageProps, type Routes, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { openPrivateChat } from '../../../services/chat/openPrivateChat';
import { offer } from '../../../services/overlay/ActionSheetUtil';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { checkFriend } from '../../../services/user/friendList';
import { isMe } from '../../../services/user/isMe';
import { openHomePage } from '../../../services/user/openHomePage';
import { confirmIrreversible } from '../confirmIrreversible';
import { PartyTagChip } from '../lists/PartyTagChip';
import { arrivalTexts } from '../partyTexts';

type Params = Routes['PartyUserDetailScreen'];

async function remove({ userInfo: item, partyId }: Params, close: () => void): Promise<void> {
  if (!(await confirmIrreversible('recusal', 'ifYouWantToCancelContent', 'undo', 'recusal'))) return;
  try {
    await underLateLoading(() => partyApi.kick({ party_id: partyId, user_id: item.user.id }));
    eventConfig.emitPartyMemberListUIEvent({ partyId, type: 'remove', item });
    close();
  } catch (failure) {
    tellRefusal(failure, {}, 'outTimeContent');
  }
}

async function report({ userInfo, partyId }: Params): Promise<void> {
  try {
    await underLateLoading(() => partyApi.report({ party_id: partyId, user_id: userInfo.user.id }));
    ui.toast(translate('reportTheUserSuccessfully'), 'success');
  } catch (failure) {
    tellRefusal(failure, {}, 'outTimeContent');
  }
}

const befriend = (receiver_id: string) => OverlayUtil.toggleGift(true, { receiver_id, isFriend: false });

/** A guest of a party, with the wishes from the application, such as a flight or a hotel. */
export default observer(function PartyUserDetailScreen({
  route: { params },
}: PageProps<'PartyUserDetailScreen'>) {
  const screen = useScreen();
  const { user, be_present_flag, airline_ticket_flag, hotel_flag } = params.userInfo;
  const isOwn = isMe(user.id);
  const isFriend = checkFriend(user.id);
  const insets = useSafeAreaInsets();

  const showChoices = () => {
    const choices: Parameters<typeof offer> = [['report', () => report(params)]];
    if (!isOwn) choices.unshift(['DisqualifyThemFromParties', () => remove(params, screen.close)]);
    return offer(...choices);
  };
  const wishes = [
    airline_ticket_flag === Flag.yes && translate('bookTicket'),
    hotel_flag === Flag.yes && translate('hotelReservationRequired'),
    arrivalTexts()[be_present_flag - 1],
  ].filter((text) => !!text) as string[];

  return (
    <Screen dark title={user.nickname} header={null}>
      <MemberPicture uri={user.avatar} style={StyleSheet.absoluteFill} />
      <Backdrop name="partyUserCover" stretch />
      <Header
        over
        left={{ text: translate('close'), onPress: () => screen.close() }}
        right={{ icon: 'partyWhiteMoreIcon', label: translate('settings'), onPress: showChoices }}
      />
      <View style={[styles.foot, { paddingBottom: 40 * W + insets.bottom }]}>
        <View style={styles.line}>
          <View style={styles.who}>
            <UserNameLine user={user} nameStyle={styles.name} lineTextStyle={styles.facts} />
          </View>
          <Round icon="homePageIcon" label={user.nickname} onPress={() => openHomePage(user.id)} />
          {!isOwn && createStores().selfStore.friendList && (
            <Round
              icon={isFriend ? 'partyWhiteChatIcon' : 'addIcon'}
              label={translate(isFriend ? 'chat' : 'addFriend')}
              onPress={() => (isFriend ? openPrivateChat(user.id) : befriend(user.id))}
            />
          )}
        </View>
        <LinearGradient colors={goldShine} style={styles.rule} />
        <View style={styles.wishes}>
          {wishes.map((text) => (
            <PartyTagChip key={text} text={text} />
          ))}
        </View>
      </View>
    </Screen>
  );
});

const Round = ({ icon, label, onPress }: { icon: PictureName; label: string; onPress: () => void }) => (
  <Tap label={label} onPress={onPress} style={styles.round}>
    <Picture name={icon} size={20 * W} tint={colors.nightWords} />
  </Tap>
);

const styles = StyleSheet.create({
  foot: { flex: 1, justifyContent: 'flex-end', gap: 16 * W, paddingHorizontal: edge },
  line: { ...row, gap: 12 * W },
  who: { flex: 1 },
  name: { maxWidth: 150 * W, fontSize: 22 * W, fontWeight: '700' },
  facts: { color: 'rgba(255,255,255,0.8)' },
  round: {
    ...circle(46 * W),
    ...centred,
    backgroundColor: 'rgba(0,0,0,0.5)',
    borderWidth: hairline,
    borderColor: 'rgba(255,255,255,0.5)',
  },
  rule: { width: 50 * W, height: 1 },
  wishes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 * W },
});
