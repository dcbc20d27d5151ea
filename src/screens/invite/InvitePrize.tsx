import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ApiFailure } from '../../api/ApiFailure';
import { InvitationCardStatus, userApi } from '../../api/userApi';
import { Dot } from '../../components/Badge';
import { Button } from '../../components/Button';
import { TabBar } from '../../components/controls/TabBar';
import { Waiting } from '../../components/list/Waiting';
import { Pager } from '../../components/Pager';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, lineAbove, row, type, W } from '../../components/theme';
import { useLoad, useLoaded } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { tooLate } from '../../platform/http/types';
import { BlackCardShareUtils } from '../../services/share/BlackCardShareUtils';
import { Diamonds } from './Diamonds';
import { InvitationCards } from './InvitationCards';
import { InvitePrizeRules } from './InvitePrizeRules';
import { PendingPage, RegisteredPage } from './InvitePrizeTabPage';

const cardPage = 2;

const invite = () => ui.show('inviteQr', {});

/** The invited friends, the rewards for them, and the ways to invite more. */
export default observer(function InvitePrize() {
  const { invitePrizeStore, bubbleStore, selfStore } = createStores();
  const { registered, pending } = invitePrizeStore;
  const { bottom } = useSafeAreaInsets();
  const screen = useScreen();
  const showRules = useCallback(
    () => screen.open((close) => <InvitePrizeRules close={close} />, { kind: 'pull', fill: true }),
    [screen],
  );
  const [page, setPage] = useState(0);
  const [card, setCard] = useState(0);

  const [failure, again] = useLoad(async () => {
    const isHere = pageInFront();
    try {
      await invitePrizeStore.load();
    } catch (failure) {
      const isLate = failure instanceof ApiFailure && failure.message === tooLate && !failure.shown;
      if (isLate) ui.toast(translate('connectTimeout'));
      throw failure;
    } finally {
      if (!bubbleStore.isClickInvitePrize && isHere()) {
        showRules(); // the rules open by themselves once
        bubbleStore.clickInvitePrize();
      }
    }
  }, [invitePrizeStore, bubbleStore, showRules]);
  const [owned, noCards, againCards] = useLoaded(userApi.getInvitationCardList);
  const cards = owned?.total ? owned.list : [];
  useEffect(() => () => void selfStore.refresh(), [selfStore]);
  const showsCards = cards.length > 0 && page === cardPage;
  useEffect(() => {
    if (showsCards) bubbleStore.clearGiveVipCardTabBubble();
  }, [showsCards, bubbleStore]);

  const give = () => BlackCardShareUtils.prepareShare((result) => result === 1 && againCards());

  const hasNewCard = bubbleStore.showMainBubble?.profile.giveVipCardTabBubble;
  const tabs = [
    { text: translate('invited') },
    { text: translate('noLogin') },
    ...(cards.length ? [{ text: translate('vipBlackCard'), badge: hasNewCard && <Dot /> }] : []),
  ];
  return (
    <Screen right={{ text: translate('myInviter').trim(), onPress: () => ui.open('MineInviter') }}>
      <View style={styles.total}>
        <Tap onPress={showRules} style={styles.line}>
          <Text style={styles.totalText}>{translate('addUpGainDiamond')}</Text>
          <Picture name="invite_query" size={16 * W} label={translate('inviteGetPrize')} />
        </Tap>
        <Diamonds num={registered?.acquisition} size={30 * W} />
      </View>
      {!(registered && pending && (owned || noCards)) ? (
        <Waiting failure={failure} onRetry={again} />
      ) : (
        <>
          <TabBar tabs={tabs} active={page} onChange={setPage} />
          <View style={styles.pages}>
            <Pager
              index={page}
              onIndex={setPage}
              pages={[
                <RegisteredPage key="registered" list={registered.list} onRefresh={again} />,
                <PendingPage key="pending" list={pending.list} onRefresh={again} />,
                ...(cards.length ? [<InvitationCards key="cards" cards={cards} onCard={setCard} />] : []),
              ]}
            />
          </View>
        </>
      )}
      <View style={[styles.bottom, { paddingBottom: 10 * W + bottom }]}>
        {showsCards ? (
          <Button
            outlined
            rest={1000}
            disabled={cards[card]?.status !== InvitationCardStatus.Giveable}
            text={translate('vipBlackGiveFriend')}
            onPress={give}
          />
        ) : (
          <Button outlined text={translate('inviteFriend')} onPress={invite} />
        )}
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  total: { alignItems: 'center', gap: 8 * W, paddingVertical: 16 * W },
  line: { ...row, gap: 6 * W },
  totalText: { fontSize: type.body, color: colors.softWords },
  pages: { flex: 1 },
  bottom: { ...lineAbove, paddingTop: 10 * W, paddingHorizontal: 28 * W, marginTop: 'auto' },
});
