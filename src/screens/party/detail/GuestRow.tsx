import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { safeObserver } from '../../../components/ErrorBoundary';
import { Tap } from '../../../components/Tap';
import { colors, hairline, row, type, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { PartyDetail, PartyMember } from '../../../models/party';
import { PartyUnreadBadge } from '../lists/PartyUnreadBadge';

/** The row of guests. For the leaders of the party, it also opens the applications. */
export const GuestRow = safeObserver(({ party, guests }: { party: PartyDetail; guests: PartyMember[] }) => {
  const partyId = party.id;
  const openGuest = (userInfo: PartyMember) => ui.open('PartyUserDetailScreen', { userInfo, partyId });
  const openApplications = () => ui.open('PartyApplyHandleListScreen', { partyId, status: party.status });
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Text style={styles.count}>
          {translate('confirmationParty').trim()} {guests.length}/{party.num}
        </Text>
        <Tap onPress={openApplications} style={styles.applications}>
          <Text style={styles.link}>{translate('checkTheApply')}</Text>
          <PartyUnreadBadge partyId={partyId} />
        </Tap>
      </View>
      {guests.length > 0 && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.guests}>
          {guests.map((guest) => (
            <View key={guest.id} style={styles.guest}>
              <UserAvatar user={guest.user} size={48 * W} onPress={() => openGuest(guest)} />
              <Text numberOfLines={1} style={styles.name}>
                {guest.user.nickname}
              </Text>
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  block: {
    marginTop: 4 * W,
    paddingTop: 16 * W,
    gap: 14 * W,
    borderTopWidth: hairline,
    borderTopColor: 'rgba(255,255,255,0.3)',
  },
  line: { ...row, justifyContent: 'space-between' },
  count: { fontSize: 15 * W, color: colors.nightWords },
  applications: { ...row, gap: 6 * W },
  link: { fontSize: 15 * W, fontWeight: '600', color: colors.gold },
  guests: { gap: 14 * W },
  guest: { width: 56 * W, alignItems: 'center', gap: 6 * W },
  name: { fontSize: type.tiny, color: 'rgba(255,255,255,0.8)' },
});
