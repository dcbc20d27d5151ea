import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { PageWide } from '../../../components/PageWide';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import {
  colors,
  covering,
  goldShine,
  hairline,
  row,
  Style,
  sideways,
  type,
  W,
} from '../../../components/theme';
import { ui } from '../../../core/ui';
import { isolated } from '../../../i18n/isolated';
import { translate } from '../../../i18n/translate';
import { PartyJoinStatus, type PartyListItem, PartyStatus, PartyType } from '../../../models/party';
import { isMe } from '../../../services/user/isMe';
import { placeAndTime, sizedName } from '../partyTexts';
import { PartyTags } from './PartyTagChip';
import { PartyUnreadBadge } from './PartyUnreadBadge';

const { windowWidth } = Style.Constants;

/** The labels of parties that are over. */
const ends = {
  [PartyStatus.Ended]: 'endingParty',
  [PartyStatus.Canceled]: 'canceledParty',
  [PartyStatus.Rejected]: 'rejectedParty',
} as const;
const endOf = (status: PartyStatus) => ends[status as keyof typeof ends];

/** The states in which a party, or a change of it, is being reviewed. */
const underReview = [PartyStatus.UnderCheck, PartyStatus.ModifyInfoAndUnderCheck];

/** The member's status in a party that isn't over. */
function standing({ join_status, status, user }: PartyListItem) {
  if (endOf(status)) return null;
  if (isMe(user.id))
    return underReview.includes(status)
      ? ({ icon: 'time_icon', text: translate('partyUnderReview') } as const)
      : null;
  if (join_status === PartyJoinStatus.Applying)
    return { icon: 'time_icon', text: translate('applySuccessfully') } as const;
  return join_status === PartyJoinStatus.Approved
    ? ({ icon: 'passedIcon', text: translate('finishedEvent') } as const)
    : null;
}

export const PartyCard = observer(({ item: party }: { item: PartyListItem }) => {
  const end = endOf(party.status);
  const chip = standing(party);
  return (
    <Tap
      role="link"
      label={party.name}
      onPress={() => ui.open('PartyDetailScreen', { partyId: party.id })}
      style={styles.card}
    >
      <PageWide>
        {party.small_pic_url ? (
          <RemotePicture uri={party.small_pic_url} style={styles.photo} />
        ) : (
          <Picture name="party_list_default" width={windowWidth} height={height} resizeMode="cover" />
        )}
        <LinearGradient colors={end ? closedShade : shade} style={covering} />
      </PageWide>
      {party.type === PartyType.club && (
        <View style={styles.ribbon}>
          <PageWide>
            <LinearGradient colors={goldShine} style={[styles.fill, styles.ribbonEnd]} />
          </PageWide>
          <Text style={styles.ribbonText}>{translate('onlyClub')}</Text>
        </View>
      )}
      <View style={styles.words}>
        <View style={styles.line}>
          <Text numberOfLines={2} style={[styles.name, end && styles.over]}>
            {end ? isolated(party.name) + translate(end) : sizedName(party)}
          </Text>
          {!end && party.isNew && <Picture name="icPartyIcon" width={34 * W} />}
          <PartyUnreadBadge partyId={party.id} most={Number.POSITIVE_INFINITY} />
        </View>
        <LinearGradient
          colors={end ? [colors.softWords, colors.softWords] : [colors.gold, 'rgba(207,169,72,0)']}
          {...sideways}
          style={styles.rule}
        />
        <View style={styles.line}>
          <Text numberOfLines={2} style={[styles.where, end && styles.long]}>
            {placeAndTime(party)}
          </Text>
          {chip && (
            <View style={styles.chip}>
              <Picture name={chip.icon} size={12 * W} tint={colors.gold} />
              <Text style={styles.chipText}>{chip.text}</Text>
            </View>
          )}
        </View>
        <PartyTags tags={party.tags} />
      </View>
    </Tap>
  );
});

const height = 230 * W;
const shade = ['rgba(0,0,0,0.05)', 'rgba(0,0,0,0.5)', 'rgba(0,0,0,0.85)'] as const;
const closedShade = ['rgba(0,0,0,0.6)', 'rgba(0,0,0,0.9)'] as const;

const styles = StyleSheet.create({
  card: {
    height,
    marginBottom: 6 * W,
    justifyContent: 'flex-end',
    overflow: 'hidden',
  },
  fill: StyleSheet.absoluteFill,
  photo: { ...StyleSheet.absoluteFill, backgroundColor: colors.nightCard },
  ribbon: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 12 * W,
    paddingVertical: 6 * W,
  },
  ribbonEnd: { borderBottomLeftRadius: 12 * W },
  ribbonText: { fontSize: type.fine, fontWeight: '700', color: colors.onGold },
  words: { padding: 16 * W, gap: 9 * W },
  line: { ...row, gap: 8 * W },
  name: { flexShrink: 1, fontSize: 20 * W, lineHeight: 26 * W, fontWeight: '700', color: colors.nightWords },
  over: { opacity: 0.6 },
  rule: { width: 50 * W, height: 1 },
  where: { flex: 1, fontSize: 13 * W, color: 'rgba(255,255,255,0.85)' },
  long: { opacity: 0.5 },
  chip: {
    ...row,
    gap: 5 * W,
    height: 24 * W,
    paddingHorizontal: 9 * W,
    borderRadius: 12 * W,
    borderWidth: hairline,
    borderColor: colors.gold,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
  chipText: { fontSize: type.fine, color: colors.gold },
});
