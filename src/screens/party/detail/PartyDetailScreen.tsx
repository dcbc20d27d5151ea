import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../../components/Backdrop';
import { Picture, type PictureName } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Roses } from '../../../components/Roses';
import { Header } from '../../../components/screen/Header';
import { LoadingPage } from '../../../components/screen/LoadingPage';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, edge, goldShine, row, W } from '../../../components/theme';
import { Flag } from '../../../core/enums';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { type PartyDetail, PartyStatus, PartyType } from '../../../models/party';
import { offer } from '../../../services/overlay/ActionSheetUtil';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { PartyTags } from '../lists/PartyTagChip';
import { placeAndTime, placeOf, sizedName } from '../partyTexts';
import { partyStates } from '../refusals';
import { cancelParty } from './cancelParty';
import { GuestRow } from './GuestRow';
import { Host } from './Host';
import { canChat, choicesFor, leadsParty } from './rights';
import { SignUp } from './SignUp';
import { usePartyDetail } from './usePartyDetail';

function edit({ id, type, club_id: clubId, user_id: clubOwner }: PartyDetail): void {
  ui.open('PartyStartScreen', { id, editflag: true, type, clubId, clubOwner });
}

function invite({ id: partyId, status }: PartyDetail): void {
  if (status === PartyStatus.Ended || status === PartyStatus.Canceled) ui.toast(translate('partyIsOver'));
  else ui.open('InviteOthersScreen', { partyId });
}

/**
 * Runs `change` only if the party's state still allows changes. Otherwise says why not, before the member
 * fills in a form for nothing.
 */
const whileOpen =
  ({ status }: PartyDetail, change: () => unknown) =>
  () => {
    const why: TextKey | undefined = partyStates[`Party Status ${status}`];
    return why ? ui.toast(translate(why)) : change();
  };

/** The texts for the state of a party, shown to its leaders at the top of its page. */
const states: { [Status in PartyStatus]?: TextKey } = {
  [PartyStatus.UnderCheck]: 'partyUnderReview',
  [PartyStatus.ModifyInfoAndUnderCheck]: 'partyUnderReview',
  [PartyStatus.Rejected]: 'adminRejectedPartyApplication',
  [PartyStatus.Canceled]: 'partyIsCancel',
};

/** The page of a party: host, place, time, guests, and the member's possible actions. */
export default observer(function PartyDetailScreen({ route }: PageProps<'PartyDetailScreen'>) {
  const { partyId } = route.params;
  const { party, guests = [], failure, again } = usePartyDetail(partyId);
  const self = createStores().selfStore.userInfo?.id;
  const screen = useScreen();
  const insets = useSafeAreaInsets();
  if (!party) return <LoadingPage dark failure={failure} onRetry={again} />;

  const leads = leadsParty(party, self);
  const showChoices = () => {
    const does: { [Choice in TextKey]?: () => unknown } = {
      editPartyInfo: whileOpen(party, () => edit(party)),
      invitesFriendsToParty: () => invite(party),
      cancelParty: whileOpen(party, () => cancelParty(party, screen)),
    };
    return offer(
      ...choicesFor(party, self).map((choice): [TextKey, () => unknown] => [choice, does[choice]!]),
    );
  };
  return (
    <Screen dark header={null}>
      <View style={styles.fill}>
        {party.big_pic_url ? (
          <RemotePicture uri={party.big_pic_url} style={styles.fill} />
        ) : (
          <Backdrop name="party_detail_default" />
        )}
        <LinearGradient colors={shade} style={styles.fill} />
      </View>
      <Header
        over
        right={{
          view: (
            <View style={styles.choices}>
              {canChat(party, self) && (
                <Choice
                  icon="partyWhiteChatIcon"
                  label="chat"
                  onPress={() => ui.reset(NavigationType.PartyChat, { partyId })}
                />
              )}
              {leads && <Choice icon="partyWhiteMoreIcon" label="settings" onPress={showChoices} />}
            </View>
          ),
        }}
      />
      {party.type === PartyType.club && (
        <LinearGradient colors={goldShine} style={styles.ribbon}>
          <Text style={styles.ribbonText}>{translate('onlyClub')}</Text>
        </LinearGradient>
      )}
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: 24 * W + insets.bottom }]}
      >
        <Host party={party} />
        <Text role="heading" style={styles.title}>
          {sizedName(party)}
        </Text>
        {leads && states[party.status] && (
          <Text style={styles.state}>{translate(states[party.status]!)}</Text>
        )}
        <View style={styles.line}>
          <Roses diamonds={party.packet_money} size={16 * W} style={styles.reward} />
          {party.ticket_hotel_flag === Flag.yes && (
            <Text style={styles.fact}>| {translate('ticketAndHotel')}</Text>
          )}
        </View>
        <WhereAndWhen party={party} />
        {!!party.description && <Text style={styles.description}>{party.description}</Text>}
        <PartyTags tags={party.tags} />
        {leads ? <GuestRow party={party} guests={guests} /> : <SignUp party={party} />}
      </ScrollView>
    </Screen>
  );
});

const Choice = observer(
  ({ icon, label, onPress }: { icon: PictureName; label: TextKey; onPress: () => void }) => (
    <Tap label={translate(label)} onPress={onPress}>
      <Picture name={icon} height={20 * W} />
    </Tap>
  ),
);

/** Place and time of a party. A touch shows the whole address. */
const WhereAndWhen = observer(({ party }: { party: PartyDetail }) => {
  const words = useRef<View>(null);
  const tellAddress = () => OverlayUtil.showTextPopover(words.current, party.address || placeOf(party), 'up');
  return (
    <Tap onPress={tellAddress} style={styles.line}>
      <Picture name="partyLocationIcon" height={16 * W} />
      <View ref={words} collapsable={false} style={styles.shrink}>
        <Text style={styles.fact}>{placeAndTime(party)}</Text>
      </View>
    </Tap>
  );
});

const shade = ['rgba(0,0,0,0.35)', 'rgba(0,0,0,0.2)', 'rgba(0,0,0,0.7)', 'rgba(0,0,0,0.9)'] as const;

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  shrink: { flexShrink: 1 },
  choices: { ...row, gap: 24 * W },
  ribbon: {
    alignSelf: 'flex-end',
    paddingHorizontal: 14 * W,
    paddingVertical: 7 * W,
    borderTopLeftRadius: 14 * W,
    borderBottomLeftRadius: 14 * W,
  },
  ribbonText: { fontSize: 13 * W, fontWeight: '700', color: colors.onGold },
  content: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    gap: 14 * W,
    paddingHorizontal: edge,
    paddingTop: 24 * W,
  },
  title: { fontSize: 26 * W, lineHeight: 34 * W, fontWeight: '700', color: colors.nightWords },
  state: { fontSize: 14 * W, lineHeight: 20 * W, color: colors.gold },
  line: { ...row, gap: 8 * W },
  reward: { color: colors.gold },
  fact: { fontSize: 14 * W, lineHeight: 20 * W, color: 'rgba(255,255,255,0.9)' },
  description: { fontSize: 15 * W, lineHeight: 23 * W, color: 'rgba(255,255,255,0.8)' },
});
