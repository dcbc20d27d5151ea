import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { partyApi } from '../../../api/partyApi';
import { GoldTextButton } from '../../../components/Button';
import { CountedField } from '../../../components/form/CountedField';
import { askOnWheel } from '../../../components/form/PickerSheet';
import { Heading } from '../../../components/Heading';
import { Group, Row, SwitchRow } from '../../../components/Rows';
import { LoadingPage } from '../../../components/screen/LoadingPage';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, type, W } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { Flag, flagOf } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { PartyApplyBody, PartyDetail } from '../../../models/party';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';
import { tellClubOnly } from '../clubOnly';
import { confirmIrreversible } from '../confirmIrreversible';
import { partyNow } from '../partyNow';
import { arrivalTexts, placeOf, sizedName, startOf } from '../partyTexts';

const longest = 50;

/**
 * Returns the reaction to a refusal which says that the member has applied to the party or joined it already:
 * treats it as success and reloads the lists of parties.
 */
const alreadyDone = (state: TextKey) => () => {
  ui.toast(translate(state), 'success');
  createStores().renderStore.setPartyTabIndex(0);
};

const refusals: Refusals = {
  'Party Finished': 'partyOverCanNotRegister',
  'Party Status Wrong': 'partyOverCanNotRegister',
  'Already In Party': alreadyDone('finishedEvent'),
  'In Applying': alreadyDone('applySuccessfully'),
};

/** Asks for confirmation and sends the application. Resolves to whether the service has accepted it. */
async function apply(shown: PartyDetail, body: PartyApplyBody): Promise<boolean> {
  const party = await partyNow(shown);
  const facts = { partyTime: startOf({ appoint_time: party.appoint_time }), partyArea: placeOf(party) };
  if (!(await confirmIrreversible('confirmYouWillParameterParty', null, 'cancel', 'gotIt', facts)))
    return false;
  try {
    await underLateLoading(() => partyApi.applyParty(body));
    return true;
  } catch (failure) {
    tellRefusal(failure, { ...refusals, 'U R Not Club Member': () => void tellClubOnly(party) });
    return false;
  }
}

/** The form of an application to a party. */
export default observer(function PartyApplyJoinScreen({
  route: { params },
}: PageProps<'PartyApplyJoinScreen'>) {
  const { partyId, ticketHotelFlag } = params;
  const isFlown = ticketHotelFlag === Flag.yes;
  const isWoman = createStores().selfStore.isWoman();
  const [party, failure, again] = useLoaded(() => partyApi.getPartyDetail(partyId), [partyId]);
  const [arrival, setArrival] = useState<number>();
  const [needsTicket, setNeedsTicket] = useState(false);
  const [needsHotel, setNeedsHotel] = useState(false);
  const [remarks, setRemarks] = useState('');
  const screen = useScreen();

  if (!party) return <LoadingPage failure={failure} onRetry={again} />;

  const chooseArrival = () =>
    askOnWheel(screen, {
      label: translate('presentTime'),
      items: arrivalTexts(),
      start: arrival,
      onConfirm: setArrival,
      confirmText: 'submit',
    });
  const submit = async () => {
    if (arrival === undefined) return ui.toast(translate('chooseRegisterOnTime'));
    if (isWoman && !remarks) return ui.toast(translate('RemarkBeforeRegisteringForConfirmation'));
    const body: PartyApplyBody = {
      party_id: partyId,
      be_present_flag: arrival + 1,
      ...(isFlown && {
        airline_ticket_flag: flagOf(needsTicket),
        hotel_flag: flagOf(needsHotel),
      }),
      ...(isWoman && { remarks }),
    };
    if (!(await apply(party, body))) return;
    createStores().renderStore.setPartyTabIndex(1);
    ui.toast(translate('applySuccessfully'), 'success');
    screen.close(2); // this page and the party's page
  };

  return (
    <Screen form={{ contentContainerStyle: styles.page }} question={remarks !== '' && confirmDiscard}>
      <Heading text={translate('confirmRegistrationInformationEvent')} />
      <Group>
        <Fact name={translate('partyName')} value={sizedName(party)} />
        <Fact name={translate('partyTime')} value={startOf(party)} />
        <Fact name={translate('partyArea')} value={placeOf(party)} gold />
      </Group>
      <Group>
        {isFlown && (
          <>
            <SwitchRow text={translate('ineedTicket')} value={needsTicket} onAsk={setNeedsTicket} />
            <SwitchRow text={translate('ineedHotel')} value={needsHotel} onAsk={setNeedsHotel} />
          </>
        )}
        <Row
          text={translate('presentTime')}
          value={arrival === undefined ? translate('PleaseChoose') : arrivalTexts()[arrival]}
          onPress={chooseArrival}
        />
      </Group>
      {isWoman && (
        <>
          <Text style={styles.label}>{translate('comment').trim()}</Text>
          <CountedField
            maxLength={longest}
            aria-label={translate('comment').trim()}
            placeholder={translate('TellMeWhyYouWantToAttendTheParty')}
            value={remarks}
            onChangeText={setRemarks}
            count={`${longest - remarks.length}/${longest}`}
          />
        </>
      )}
      <GoldTextButton
        btnText={translate('confirmationJoin')}
        pressCallback={submit}
        btnStyle={styles.button}
      />
    </Screen>
  );
});

const Fact = ({ name, value, gold }: { name: string; value: string; gold?: boolean }) => (
  <View style={styles.fact}>
    <Text style={styles.factName}>{name}</Text>
    <Text style={[styles.factValue, gold && styles.gold]}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  fact: { flexDirection: 'row', gap: 12 * W, paddingHorizontal: 16 * W, paddingVertical: 13 * W },
  factName: { width: 90 * W, fontSize: type.body, lineHeight: 21 * W, color: colors.softWords },
  factValue: { flex: 1, fontSize: type.body, lineHeight: 21 * W, color: colors.words },
  gold: { color: colors.goldInk },
  label: {
    marginHorizontal: 32 * W,
    marginTop: 6 * W,
    marginBottom: 8 * W,
    fontSize: type.body,
    color: colors.softWords,
  },
  button: { marginTop: 24 * W },
});
