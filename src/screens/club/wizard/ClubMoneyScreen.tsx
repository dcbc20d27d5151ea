import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '../../../components/controls/Chip';
import { Picture } from '../../../components/Picture';
import { PriceInWords } from '../../../components/Price';
import { type ScreenHandle, useScreen } from '../../../components/screen/useScreen';
import { colors, W } from '../../../components/theme';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { inChinese, translate } from '../../../i18n/translate';
import { receiversIn } from '../../../services/club/dailyCost';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLoading } from '../../../services/overlay/underLoading';
import { type Refusals, shortBalance } from '../../../services/refusal/tellRefusal';
import { newClub } from '../../../services/spending/clubs';
import { costsTheSame, spend } from '../../../services/spending/spend';
import { plainly } from '../refusals';
import { ClubAmountDialog } from './ClubAmountDialog';
import { Step } from './Step';
import { leaveChanged, saveClub } from './saveClub';

const packetLimit = [20, 40, 100, 200];
const minMoney = 10;
const maxMoney = 10_000;

const refusals: Refusals = {
  'Diamond Not Enough': shortBalance('leastBalanceToEestablishClub'),
  /** The club was created by an earlier request whose response got lost. */
  'Club Exists': () => {
    ui.toast(translate('openedClub'), 'success');
    createStores().selfStore.fetchJoinClubList();
  },
  'Max Club Num': 'clubFullContent',
};

const eachGets = (amount: number) => `X ${amount}${inChinese() ? '/人' : ' each'}`;

/** Returns the scale for an amount: long amounts are drawn smaller, so that they fit into their chip. */
const scaleOf = (amount: number) => (amount < 1000 ? 1 : amount < 5000 ? 0.9 : 0.8);

/**
 * The last step of creating a club: how many yuan each member receives from the daily red packet. Then the
 * club is founded.
 */
export default observer(function ClubMoneyScreen({ route: { params } }: PageProps<'ClubMoneyScreen'>) {
  const clubId = params.type === 'update' ? params.clubId : '';
  const { clubInfoStore, createClubStore } = createStores();
  const [old] = useState(() => (clubId ? Number(clubInfoStore.getClubMoney(clubId) ?? 0) : 0));
  const [{ custom, limit }, choose] = useState(() =>
    clubId
      ? { custom: old > 0 && !packetLimit.includes(old), limit: old }
      : { custom: false, limit: packetLimit[0] },
  );
  const screen = useScreen();
  const receivers = receiversIn(clubInfoStore.getClubInfo(clubId));

  const askAmount = () =>
    screen.open(
      (close) => (
        <ClubAmountDialog
          minMoney={minMoney}
          maxMoney={maxMoney}
          title={translate('selectAmountNew')}
          oldMoney={limit}
          callback={(amount) => {
            close();
            choose({ custom: true, limit: amount });
          }}
        />
      ),
      { kind: 'pop', backdrop: 0.8 },
    );

  const change = async () => {
    if (limit === old) return leaveChanged(screen);
    if (!(await costsTheSame(limit * receivers))) return;
    if (!(await saveClub(clubId, { packet_money: limit }, refusals))) return;
    clubInfoStore.setClubMoney(clubId, limit);
    return leaveChanged(screen, dialogOf('amendHongbaoAmount', 'amendmentOfHongbaoAmount', 'onlyConfirm'));
  };

  const next = async () => {
    if (clubId) return change();
    const price = priceOfClub();
    if (!(await costsTheSame(limit))) return;
    createClubStore.setClubMoney(limit);
    return foundClub(screen, price);
  };

  const scale = scaleOf(limit);
  return (
    <Step
      number={clubId ? undefined : 4}
      title="chooseRedMoney"
      tip="clubPacketTip"
      pays={newClub}
      onNext={next}
    >
      <View style={styles.chips}>
        {packetLimit.map((amount) => (
          <Chip
            key={amount}
            dark
            chosen={!custom && limit === amount}
            onPress={() => choose({ custom: false, limit: amount })}
            before={<Picture name="rose" height={18 * W} />}
            text={eachGets(amount)}
            style={styles.chip}
          />
        ))}
        <Chip
          dark
          chosen={custom}
          onPress={askAmount}
          before={custom && <Picture name="rose" height={18 * W * scale} />}
          text={custom ? eachGets(limit) : translate('zdyMoney')}
          size={custom ? 15 * W * scale : undefined}
          after={custom && <Picture name="packetEdit" size={14 * W * scale} tint={colors.onGold} />}
          style={styles.chip}
        />
      </View>
      {!clubId && <PriceInWords dark diamonds={priceOfClub()} text="priceOfClub" style={styles.price} />}
      <PriceInWords
        dark
        yuan={limit}
        text="priceDaily"
        people={receivers}
        clubId={clubId}
        style={styles.price}
      />
    </Step>
  );
});

/** Returns the price of a new club in diamonds. The member's first club is free. */
function priceOfClub(): number {
  const { appStore, selfStore } = createStores();
  return selfStore.createClubList.length ? Number(appStore.backendConfig?.open_multiple_club_diamond) : 0;
}

/** Creates the club from the draft and opens its room. If the service refuses, the draft is kept. */
async function foundClub(screen: ScreenHandle, price: number): Promise<void> {
  const { selfStore, createClubStore } = createStores();
  const {
    paid,
    answer: club,
    isTold,
  } = await spend(newClub, createClubStore.body, price, {
    loading: translate('shareLoading'),
    refusals,
    otherwise: plainly,
  });
  if (!paid) return;
  createClubStore.clear();
  await underLoading(() => selfStore._fetchJoinClubList()).catch(() => {});
  if (!isTold) await OverlayUtil.showPaySuccess(translate('openSuccessfully'), screen.isFront());
  if (!screen.isFront()) return screen.close(4); // closes all four steps of creating a club
  const room = club && selfStore.getClubInfoAndType(String(club.id));
  if (room) ui.reset(NavigationType.ClubMainScreen, room);
  else ui.reset(NavigationType.Club);
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 14 * W },
  price: { marginTop: 14 * W },
  chip: { width: '47.5%', height: 50 * W, borderRadius: 25 * W },
});
