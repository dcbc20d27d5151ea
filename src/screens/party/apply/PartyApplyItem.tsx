import { observer } from 'mobx-react-lite';
import { createContext, useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName } from '../../../components/Picture';
import { Spinner } from '../../../components/Spinner';
import { Tap } from '../../../components/Tap';
import { centred, colors, hairline, lineAbove, row, type, W } from '../../../components/theme';
import { factsOf } from '../../../components/user/facts';
import { PersonRow } from '../../../components/user/PersonRow';
import { NewUserTag } from '../../../components/user/Tags';
import { Flag } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import { PartyApplyStatus } from '../../../models/party';
import type { Application, Applications } from './applications';

export const ApplicationsContext = createContext<Applications | null>(null);

const arrivals = ['newFifteenMinutesEarly', 'newOnTime', 'newFifteenMinutesLate'] as const;

/** An application to a party: the applicant, a message, and wishes such as a flight or a hotel. */
export const PartyApplyItem = observer(({ item }: { item: Application }) => {
  const { user, is_new, remarks, be_present_flag } = item;
  const arrival = arrivals[be_present_flag - 1];
  const facts = factsOf(user);
  return (
    <View style={styles.card}>
      <PersonRow user={user} tags={is_new === Flag.yes && <NewUserTag />}>
        {!!facts && <Text style={styles.facts}>{facts}</Text>}
      </PersonRow>
      {!!remarks && (
        <View style={styles.bubble}>
          <Text style={styles.remarks}>{remarks}</Text>
        </View>
      )}
      <View style={styles.wishes}>
        <Wish
          icon="shape_icon"
          text={translate(item.airline_ticket_flag === Flag.yes ? 'bookTicket' : 'bookNoTicket')}
        />
        <Wish
          icon="hotel_icon"
          text={translate(item.hotel_flag === Flag.yes ? 'hotelReservationRequired' : 'hotelNoRequired')}
        />
        <Wish icon="time_icon" text={arrival ? translate(arrival) : ''} />
      </View>
      <Decision item={item} />
    </View>
  );
});

const Wish = ({ icon, text }: { icon: PictureName; text: string }) => (
  <View style={styles.wish}>
    <Picture name={icon} size={14 * W} />
    <Text numberOfLines={1} style={styles.wishText}>
      {text}
    </Text>
  </View>
);

const Decision = observer(({ item }: { item: Application }) => {
  const applications = useContext(ApplicationsContext);
  const { status, isLoading } = item;
  if (isLoading)
    return (
      <View style={[styles.buttons, styles.waiting]}>
        <Spinner size={20 * W} />
      </View>
    );
  if (status === PartyApplyStatus.Applying)
    return (
      <View style={styles.buttons}>
        <ApplyHandleButton text={translate('refuse')} onPress={() => applications?.answer(item, false)} />
        <View style={styles.between} />
        <ApplyHandleButton text={translate('agree1')} onPress={() => applications?.answer(item, true)} />
      </View>
    );
  const settled = status === PartyApplyStatus.Accepted || status === PartyApplyStatus.Refused;
  return settled ? (
    <Text style={styles.settled}>
      {translate(status === PartyApplyStatus.Accepted ? 'accepted' : 'refused')}
    </Text>
  ) : null;
});

const ApplyHandleButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Tap onPress={onPress} style={styles.button}>
    <Text style={styles.buttonText}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16 * W,
    marginBottom: 14 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.page,
    boxShadow: '0 2px 12px rgba(0,0,0,0.1)',
  },
  facts: { fontSize: 13 * W, color: colors.softWords },
  bubble: {
    marginHorizontal: 16 * W,
    marginBottom: 14 * W,
    padding: 12 * W,
    borderRadius: 8 * W,
    borderTopLeftRadius: 0,
    backgroundColor: colors.card,
  },
  remarks: { fontSize: 14 * W, lineHeight: 20 * W, color: colors.words },
  wishes: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 14 * W,
    paddingHorizontal: 16 * W,
    paddingBottom: 16 * W,
  },
  wish: { ...row, gap: 5 * W },
  wishText: { fontSize: type.fine, color: colors.softWords },
  buttons: { ...row, ...lineAbove },
  waiting: { height: 48 * W, justifyContent: 'center' },
  between: { borderLeftWidth: hairline, height: 22 * W, borderLeftColor: colors.off },
  button: { ...centred, flex: 1, height: 48 * W },
  buttonText: { fontSize: 16 * W, fontWeight: '700', color: colors.goldInk },
  settled: {
    alignSelf: 'flex-end',
    paddingHorizontal: 16 * W,
    paddingBottom: 16 * W,
    fontSize: 14 * W,
    color: colors.softWords,
  },
});
