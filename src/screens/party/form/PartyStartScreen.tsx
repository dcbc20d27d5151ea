import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { partyApi } from '../../../api/partyApi';
import { userApi } from '../../../api/userApi';
import { Button } from '../../../components/Button';
import { Switch } from '../../../components/controls/Switch';
import { CountedField } from '../../../components/form/CountedField';
import { PickerSheet, pickerFrame } from '../../../components/form/PickerSheet';
import { Picture } from '../../../components/Picture';
import { Heading } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { createStores } from '../../../core/registry';
import { type PageProps, type Routes, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PartyType } from '../../../models/party';
import { isChecking } from '../../../services/spending/journal';
import { newParty } from '../../../services/spending/parties';
import { UserUtil } from '../../../services/UserUtil';
import { sameId } from '../../../utils/sameId';
import { GuestCount } from './GuestCount';
import { PartyFormRow } from './PartyFormRow';
import { PartyTimeWheel } from './PartyTimeWheel';
import {
  change,
  fromParty,
  fromReservation,
  missingIn,
  type Origin,
  publish,
  tellAnonymousVip,
} from './partyForm';
import { partyTimeText } from './partyTimes';

type Params = Routes['PartyStartScreen'];

const longest = 50;
/** Of parties that come from a reservation. */
const reserved = 3;

const originOf = ({ type, clubId, data }: Params): Origin => {
  if (data) return { type: reserved, reserve_id: data.reserve_id };
  return Number(type) === PartyType.club ? { type: PartyType.club, club_id: clubId } : {};
};

/** Fills the form with what it begins with. An unfinished new party waits here until it is published. */
function useBeginning({ id, editflag, data }: Params): number {
  const { partyStore } = createStores();
  const [reward, setReward] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    let isOpen = true;
    if (data) partyStore.partyInfo.set(fromReservation(data));
    else if (editflag && id) {
      partyStore.clearPartyInfo();
      partyApi.getPartyDetail(id).then(
        (party) => {
          if (!isOpen) return;
          partyStore.setPartyInfo(fromParty(party));
          setReward(party.packet_money);
        },
        () => {}, // the form stays empty, and can't be sent
      );
    }
    return () => {
      isOpen = false;
      if (data || editflag) partyStore.clearPartyInfo();
    };
  }, []);
  return reward;
}

/** In a club, its owner's grade decides whether a party can be anonymous. Unknown until it has come. */
function useDecidingVip({ type, clubOwner }: Params): number | undefined {
  const { selfStore, partyStore } = createStores();
  const own = Number(selfStore.userInfo?.vip ?? 0);
  const isOthers =
    Number(type) === PartyType.club && !!clubOwner && !sameId(clubOwner, selfStore.userInfo?.id);
  const [vip, setVip] = useState(isOthers ? undefined : own);
  useEffect(() => {
    if (isOthers)
      userApi.getUserInfo(clubOwner).then(
        (owner) => setVip(Number(owner.vip)),
        () => {}, // the service decides
      );
  }, [isOthers, clubOwner]);
  const { partyInfo } = partyStore;
  useEffect(() => {
    if (partyInfo.anonymous && vip !== undefined && vip < UserUtil.getPartyAnonymousVip())
      partyInfo.set({ anonymous: false });
  }, [partyInfo, vip]);
  return vip;
}

/** A party is written, or changed. */
export default observer(function PartyStartScreen({ route }: PageProps<'PartyStartScreen'>) {
  const params = route.params ?? {};
  const { editflag = false, id, data } = params;
  const info = createStores().partyStore.partyInfo;
  const minRedMoney = useBeginning(params);
  const vip = useDecidingVip(params);
  const screen = useScreen();
  const alone = useOneAtATime();

  const chooseTime = () =>
    screen.open(
      (close) => (
        <PickerSheet
          initial={info.partyTimesNum ?? 0}
          onConfirm={(partyTimesNum) => info.set({ partyTimesNum })}
          close={close}
          confirmText="confirmBtn"
        >
          {(value, choose) => <PartyTimeWheel value={value} onChange={choose} />}
        </PickerSheet>
      ),
      pickerFrame,
    );
  const askAnonymous = (anonymous: boolean) => {
    if (anonymous && vip !== undefined && vip < UserUtil.getPartyAnonymousVip()) tellAnonymousVip();
    else info.set({ anonymous });
  };
  const missing = missingIn(info);
  const send = () => {
    ui.hideKeyboard();
    if (missing) return ui.toast(translate(missing));
    const isChange = editflag && id;
    alone(async () => {
      if (await (isChange ? change(id, info) : publish(info, originOf(params)))) screen.close();
    });
  };
  const chosen = (text: string | undefined) => ({
    content: text || translate('PleaseChoose'),
    isOpen: !text,
  });

  return (
    <Screen form={{ contentContainerStyle: styles.page }}>
      <Heading text={translate(editflag ? 'editPartyInfo' : 'startParty')} />
      <PartyFormRow
        left={translate('partyName')}
        {...chosen(info.partyName)}
        onClick={editflag ? undefined : () => ui.open('PartyNameScreen')}
      />
      <PartyFormRow
        left={translate('partyTime')}
        {...chosen(info.partyTimesNum === undefined ? '' : partyTimeText(info.partyTimesNum))}
        onClick={chooseTime}
      />
      <PartyFormRow
        left={translate('partyArea')}
        tip={translate('helpYouOrderTip')}
        {...chosen(info.partyArea)}
        onClick={data ? undefined : () => ui.open('PartyAreaScreen')}
      />
      <PartyFormRow left={translate('partyNumber')} contentView={<GuestCount info={info} />} />
      <PartyFormRow
        left={translate('partyDiamondTitle')}
        tip={translate('partyDiamondTip')}
        {...chosen(info.partyRedEnvelops)}
        contentView={info.partyRedEnvelops ? <Reward amount={info.partyRedEnvelops} /> : undefined}
        onClick={() => ui.open('PartyRedEnvelopesScreen', { editflag, minRedMoney })}
      />
      <PartyFormRow
        left={translate('ProvidingHotelTickets')}
        tip={translate('HelpProvidingHotelTickets')}
        contentView={
          <Switch
            label={translate('ProvidingHotelTickets')}
            value={info.partyJDJPflag}
            onValueChange={(partyJDJPflag) => info.set({ partyJDJPflag })}
          />
        }
      />
      <PartyFormRow
        left={translate('anonymousParty')}
        tip={translate('anonymousPartyInfo')}
        contentView={
          <Switch label={translate('anonymousParty')} value={info.anonymous} onValueChange={askAnonymous} />
        }
      />
      <Text style={styles.label}>{translate('partyDetail')}</Text>
      <CountedField
        maxLength={longest}
        aria-label={translate('partyDetail')}
        value={info.partyIntroduce}
        onChangeText={(partyIntroduce) => info.set({ partyIntroduce })}
        count={`${info.partyIntroduce.length}/${longest}`}
      />
      <Button
        rest={300}
        text={translate(isChecking(newParty) ? 'checkingPayment' : editflag ? 'finished' : 'post')}
        disabled={isChecking(newParty)}
        onPress={send}
        style={[styles.button, !editflag && missing !== undefined && styles.unfinished]}
      />
    </Screen>
  );
});

const Reward = ({ amount }: { amount: string }) => (
  <View style={styles.reward}>
    <Picture name="rose" height={18 * W} />
    <Text style={styles.amount}>X {amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { paddingBottom: 36 * W },
  reward: { flexDirection: 'row', alignItems: 'center', gap: 6 * W },
  amount: { fontSize: 15 * W, color: colors.ink },
  label: {
    marginTop: 18 * W,
    marginBottom: 10 * W,
    marginHorizontal: 20 * W,
    fontSize: 16 * W,
    color: colors.inkSoft,
  },
  button: { height: 48 * W, marginTop: 24 * W, marginHorizontal: 20 * W },
  unfinished: { opacity: 0.5 },
});
