import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { partyApi } from '../../../api/partyApi';
import { Countdown } from '../../../components/controls/Countdown';
import { safeObserver } from '../../../components/ErrorBoundary';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { across, centred, colors, covering, row, Style, sideways, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { inChinese, translate } from '../../../i18n/translate';
import { type PartyChatInfoDto, PartyStatus } from '../../../models/party';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { PartyUnreadBadge } from '../lists/PartyUnreadBadge';
import type { Duty } from './duties';
import { dutyFor } from './dutyFor';
import { untilStart } from './untilStart';

interface Props {
  partyChatInfo: PartyChatInfoDto;
  operate: (duty: Duty) => void;
  /** Called with the height of the header, for which the message list keeps room. */
  onHeight: (height: number) => void;
}

/** Its usual height. */
export const headerRoom = 99 * W;

/** Loads the current state and the leaders of a party. */
async function refresh({ id, status }: PartyChatInfoDto): Promise<void> {
  const { partyChatStore } = createStores();
  const party = await partyApi.getPartyDetail(id);
  partyChatStore.insertPartyAdministrators(id, party.user.id, party.assistant?.id ?? '');
  if (party.status !== status) await partyChatStore.onPartyChanged(party);
}

/** The header above a party's messages: the state of the party, and the member's next action. */
export const PartyStatusHeader = safeObserver(({ partyChatInfo: party, operate, onHeight }: Props) => {
  const { partyChatStore: store, selfStore } = createStores();
  // biome-ignore lint/correctness/useExhaustiveDependencies: load the state once for each party
  useEffect(() => {
    refresh(party).catch(() => {}); // if this fails, the stored state is shown
  }, [party.id]);

  const isStarted = party.status === PartyStatus.Started;
  const offer = dutyFor(party, store.getPartyMemberType(party.id, selfStore.userInfo?.id ?? ''));
  const { duty } = offer ?? {};
  return (
    <View style={styles.place} onLayout={({ nativeEvent }) => onHeight(Math.ceil(nativeEvent.layout.height))}>
      <Pressable
        role="link"
        aria-label={party.name}
        onPress={() => operate('partyDetail')}
        style={styles.card}
      >
        {party.small_pic_url ? (
          <RemotePicture uri={party.small_pic_url} style={styles.fill} />
        ) : (
          <View style={styles.fill}>
            <Picture name="party_list_default" width={Style.Constants.windowWidth} resizeMode="cover" />
          </View>
        )}
        <View style={[covering, styles.shade]} />
        <View style={styles.words}>
          <Text style={styles.title}>{translate(isStarted ? 'partyAlready' : 'partyWaitingBegin')}</Text>
          <LinearGradient colors={[colors.gold, 'rgba(207,169,72,0)']} {...sideways} style={styles.rule} />
          {isStarted ? (
            <Text style={styles.time}>{dateOf(party.appoint_time)}</Text>
          ) : (
            <Text style={styles.time}>
              {translate('countdown')} <Countdown until={party.appoint_time * 1000}>{untilStart}</Countdown>
            </Text>
          )}
        </View>
        {offer &&
          (duty ? (
            <Tap onPress={() => operate(duty)} style={styles.button}>
              <Text style={styles.buttonText}>{translate(offer.text).trim()}</Text>
              {duty === 'partyDetail' && (
                <View style={styles.badge}>
                  <PartyUnreadBadge partyId={party.id} />
                </View>
              )}
            </Tap>
          ) : (
            <View style={[styles.button, styles.done]}>
              <Text style={[styles.buttonText, styles.doneText]}>{translate(offer.text)}</Text>
            </View>
          ))}
      </Pressable>
    </View>
  );
});

/** The date of a party. Parties that start immediately have no time set. */
function dateOf(seconds: number): string {
  const date = new Date(seconds ? seconds * 1000 : TimeUtils.now());
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return inChinese() ? `${year}年${month}月${day}日` : `${year}/${month}/${day}`;
}

const styles = StyleSheet.create({
  place: { ...across, top: 0, padding: 7.5 * W },
  card: {
    ...row,
    minHeight: 84 * W,
    gap: 10 * W,
    paddingHorizontal: 16 * W,
    paddingVertical: 12 * W,
    borderRadius: 6 * W,
    overflow: 'hidden',
    backgroundColor: colors.nightCard,
    boxShadow: '0 3px 10px rgba(0,0,0,0.3)',
  },
  fill: StyleSheet.absoluteFill,
  shade: { backgroundColor: 'rgba(0,0,0,0.7)' },
  words: { flex: 1, gap: 7 * W },
  title: { fontSize: 17 * W, fontWeight: '700', color: colors.nightWords },
  rule: { width: 50 * W, height: 1 },
  time: { fontSize: 13 * W, lineHeight: 18 * W, color: colors.nightWords },
  button: {
    ...centred,
    minWidth: 84 * W,
    height: 36 * W,
    paddingHorizontal: 14 * W,
    borderRadius: 18 * W,
    borderWidth: 1,
    borderColor: colors.gold,
  },
  buttonText: { fontSize: 14 * W, fontWeight: '600', color: colors.goldLight },
  done: { backgroundColor: colors.gold },
  doneText: { color: colors.onGold },
  badge: { position: 'absolute', top: -8 * W, right: -4 * W },
});
