import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { partyApi } from '../../../api/partyApi';
import { userApi } from '../../../api/userApi';
import { Button } from '../../../components/Button';
import { Switch } from '../../../components/controls/Switch';
import { CountedField } from '../../../components/form/CountedField';
import { askFor } from '../../../components/form/PickerSheet';
import { Heading } from '../../../components/Heading';
import { PriceInWords } from '../../../components/Price';
import { Roses } from '../../../components/Roses';
import { LoadingPage } from '../../../components/screen/LoadingPage';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, edge, W } from '../../../components/theme';
import { useLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';
import { type PageProps, type Routes, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { type PartyDetail, PartyType } from '../../../models/party';
import { confirmDiscard } from '../../../services/overlay/leaving';
import { payButton } from '../../../services/spending/checking';
import { newParty, partyChange } from '../../../services/spending/parties';
import { isMe } from '../../../services/user/isMe';
import { UserUtil } from '../../../services/user/UserUtil';
import type { PartyInfo } from '../../../stores/party/PartyStore';
import { timeInChina } from '../../../utils/time/ownTime';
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
import { partyTimeText, wheelStart } from './partyTimes';

type Params = Routes['PartyStartScreen'];

const longest = 50;
/** The service's type for parties that come from a reservation. */
const reserved = 3;

const originOf = ({ type, clubId, data }: Params): Origin => {
  if (data) return { type: reserved, reserve_id: data.reserve_id };
  return type === PartyType.club ? { type: PartyType.club, club_id: clubId } : {};
};

/**
 * Returns the data of the party's form. A new party is kept in the store until it is published. Changes of a
 * party, and parties made from a reservation, exist only while the page is open.
 */
function useParty({ id, editflag, data }: Params) {
  const [begun] = useState(() => {
    if (data) return fromReservation(data);
    return editflag && id ? undefined : createStores().partyStore.partyInfo;
  });
  const [published, setPublished] = useState<{ party: PartyDetail; info: PartyInfo }>();
  const [failure, again] = useLoad(async () => {
    if (begun || !id) return;
    const party = await partyApi.getPartyDetail(id);
    setPublished((open) => open ?? { party, info: fromParty(party) }); // what she has typed stays
  }, [begun, id]);
  return { info: begun, ...published, failure, again };
}

/**
 * Returns the VIP grade that decides whether a party can be anonymous: the member's own or, in a club, that
 * of its owner. `undefined` until it is loaded.
 */
function useDecidingVip(info: PartyInfo, { type, clubOwner }: Params): number | undefined {
  const { selfStore } = createStores();
  const own = Number(selfStore.userInfo?.vip ?? 0);
  const isOthers = type === PartyType.club && !!clubOwner && !isMe(clubOwner);
  const [vip, setVip] = useState(isOthers ? undefined : own);
  useEffect(() => {
    if (isOthers)
      userApi.getUserInfo(clubOwner).then(
        (owner) => setVip(Number(owner.vip)),
        () => {}, // if the club owner's VIP grade can't be loaded, only the service checks it
      );
  }, [isOthers, clubOwner]);
  useEffect(() => {
    if (info.anonymous && vip !== undefined && vip < UserUtil.getPartyAnonymousVip())
      info.set({ anonymous: false });
  }, [info, vip]);
  return vip;
}

/** The form that creates or changes a party. */
export default observer(function PartyStartScreen({ route }: PageProps<'PartyStartScreen'>) {
  const params = route.params ?? {};
  const { info, party, failure, again } = useParty(params);
  if (!info) return <LoadingPage failure={failure} onRetry={again} />;
  return <PartyForm info={info} party={party} params={params} />;
});

interface Props {
  info: PartyInfo;
  /** When an existing party is edited: the party as it was when the form opened. */
  party?: PartyDetail;
  params: Params;
}

const PartyForm = observer(({ info, party, params }: Props) => {
  const { editflag = false, data } = params;
  const [minRedMoney] = useState(editflag ? Number(info.partyRedEnvelops) : 0);
  const [first] = useState(() => JSON.stringify(info));
  /** Whether closing the page would lose changes: only a new party is kept in the store. */
  const losesChanges = info !== createStores().partyStore.partyInfo && JSON.stringify(info) !== first;
  const vip = useDecidingVip(info, params);
  const screen = useScreen();

  const chooseTime = () =>
    askFor(screen, {
      initial: wheelStart(info.partyTimesNum),
      confirmText: 'confirmBtn',
      onConfirm: (partyTimesNum) => info.set({ partyTimesNum }),
      draw: (value, choose) => <PartyTimeWheel value={value} onChange={choose} />,
    });
  const chooseName = async () => {
    const partyName = await ui.choose('PartyNameScreen', { name: info.partyName });
    if (partyName) info.set({ partyName });
  };
  const choosePlace = async () => info.set((await ui.choose('PartyAreaScreen', undefined)) ?? {});
  const chooseReward = async () => {
    const partyRedEnvelops = await ui.choose('PartyRedEnvelopesScreen', { editflag, minRedMoney });
    if (partyRedEnvelops) info.set({ partyRedEnvelops });
  };
  const askAnonymous = (anonymous: boolean) => {
    if (anonymous && vip !== undefined && vip < UserUtil.getPartyAnonymousVip()) tellAnonymousVip();
    else info.set({ anonymous });
  };
  const missing = missingIn(info);
  const reward = Math.floor(Number(info.partyRedEnvelops));
  const send = async () => {
    ui.hideKeyboard();
    if (missing) return ui.toast(translate(missing));
    if (await (party ? change(party, info) : publish(info, originOf(params)))) screen.close();
  };
  const chosen = (text: string | undefined) => ({
    content: text || translate('PleaseChoose'),
    isEmpty: !text,
  });

  const button = payButton(editflag ? partyChange : newParty, translate(editflag ? 'finished' : 'post'));
  return (
    <Screen form={{ contentContainerStyle: styles.page }} question={losesChanges && confirmDiscard}>
      <Heading text={translate(editflag ? 'editPartyInfo' : 'startParty')} />
      <PartyFormRow
        left={translate('partyName')}
        {...chosen(info.partyName)}
        onClick={editflag ? undefined : chooseName}
      />
      <PartyFormRow
        left={translate('partyTime')}
        tip={info.partyTimesNum ? timeInChina(info.partyTimesNum * 1000).trim() : undefined}
        {...chosen(info.partyTimesNum === undefined ? '' : partyTimeText(info.partyTimesNum))}
        onClick={chooseTime}
      />
      <PartyFormRow
        left={translate('partyArea')}
        tip={translate('helpYouOrderTip')}
        {...chosen(info.partyArea)}
        onClick={data ? undefined : choosePlace}
      />
      <PartyFormRow left={translate('partyNumber')} contentView={<GuestCount info={info} />} />
      <PartyFormRow
        left={translate('partyDiamondTitle')}
        tip={translate('partyDiamondTip')}
        {...chosen(info.partyRedEnvelops)}
        contentView={
          info.partyRedEnvelops ? <Roses diamonds={reward} size={15 * W} style={styles.amount} /> : undefined
        }
        onClick={chooseReward}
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
      <PriceInWords diamonds={reward - minRedMoney} clubId={params.clubId} style={styles.price} />
      <Button
        rest={300}
        {...button}
        onPress={send}
        dimmed={button.disabled || (!editflag && missing !== undefined)}
        style={styles.button}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 36 * W },
  amount: { fontWeight: '400', color: colors.words },
  label: {
    marginTop: 18 * W,
    marginBottom: 10 * W,
    marginHorizontal: edge,
    fontSize: 16 * W,
    color: colors.words,
  },
  price: { marginTop: 18 * W, marginHorizontal: edge },
  button: { marginTop: 18 * W, marginHorizontal: edge },
});
