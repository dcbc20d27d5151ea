import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, hairline, row, Style, type, W } from '../../../components/theme';
import { pageInFront, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { inChinese, translate } from '../../../i18n/translate';
import { type PartyDetail, PartyStatus } from '../../../models/party';
import { isOpenToMe } from '../clubOnly';
import { canApply } from './rights';

const ends: { [Status in PartyStatus]?: TextKey } = {
  [PartyStatus.Ended]: 'overApply',
  [PartyStatus.Canceled]: 'partyIsCancel',
};

/** The number of applicants and the button to apply, for everybody but the party's leaders. */
export const SignUp = observer(({ party }: { party: PartyDetail }) => {
  const { id: partyId, ticket_hotel_flag: ticketHotelFlag, apply_num, status } = party;
  const apply = async () => {
    const isHere = pageInFront();
    if ((await isOpenToMe(party)) && isHere()) ui.open('PartyApplyJoinScreen', { partyId, ticketHotelFlag });
  };
  return (
    <View style={styles.row}>
      <View>
        {apply_num > 0 && (
          <>
            <Text style={styles.small}>{translate('totalAplay')}</Text>
            <Text style={styles.count}>
              {apply_num}
              {inChinese() ? '人' : ' '}
            </Text>
          </>
        )}
      </View>
      {canApply(party) ? (
        <Tap onPress={apply} style={[Style.Shared.button, styles.button]}>
          <Text style={[Style.Shared.text, styles.buttonText]}>{translate('enterForParty')}</Text>
          <Picture name="partyArrowGoldIcon" height={12 * W} />
        </Tap>
      ) : (
        <Text style={styles.state}>{translate(ends[status] ?? 'applied')}</Text>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    ...row,
    minHeight: 74 * W,
    marginTop: 4 * W,
    paddingTop: 14 * W,
    justifyContent: 'space-between',
    borderTopWidth: hairline,
    borderTopColor: 'rgba(255,255,255,0.3)',
  },
  small: { fontSize: type.fine, color: 'rgba(255,255,255,0.7)' },
  count: { marginTop: 2 * W, fontSize: 20 * W, fontWeight: '700', color: colors.nightWords },
  button: {
    flexDirection: 'row',
    gap: 10 * W,
    paddingHorizontal: 26 * W,
    borderWidth: 1,
    borderColor: colors.gold,
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  buttonText: { color: colors.gold },
  state: { fontSize: 17 * W, fontWeight: '600', color: 'rgba(255,255,255,0.7)' },
});
