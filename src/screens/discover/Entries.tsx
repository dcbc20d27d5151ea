import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../components/Badge';
import { Picture } from '../../components/Picture';
import { colors, row, W } from '../../components/theme';
import { NewTag } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { EntryRow } from './EntryRow';

/** Opens the lifestyle section, after loading its tabs if there are none yet. */
async function openLifestyle(): Promise<void> {
  const isHere = pageInFront();
  const { lifestyleListStore } = createStores();
  if (!lifestyleListStore.tabs.length) await lifestyleListStore.preLoadLifestyle().catch(() => {});
  if (!isHere()) return;
  if (lifestyleListStore.tabs.length) ui.open('LifestyleMainScreen');
  else ui.toast(translate('lifestyleNotLoaded'));
}

/** The rows that lead to the world wall, parties, lifestyle, tasks and the game of animals. */
export const Entries = observer(({ hasAnimals }: { hasAnimals: boolean }) => {
  const { bubbleStore, partyChatStore, appStore } = createStores();
  const news = bubbleStore.showMainBubble?.discover;
  const openTasks = () => {
    ui.open('Taskhall');
    bubbleStore.handleTaskHallShowNew(false);
  };

  return (
    <View>
      <EntryRow
        title={translate('worldWall')}
        count={news?.myWorldWallMsgNum}
        onPress={() => ui.open('WorldWallScreen')}
      >
        {news?.lastWorldWallAvatar != null && (
          <View>
            <UserAvatar
              user={{ id: news.lastWorldWallUserId ?? '', avatar: news.lastWorldWallAvatar }}
              size={34 * W}
            />
            <Dot corner={[-1, -1]} />
          </View>
        )}
      </EntryRow>
      <EntryRow
        title={translate('offlinePartyTitle')}
        count={partyChatStore.sumUnReadApplyNum}
        onPress={() => ui.open('PartyTabScreen')}
      >
        {!!news?.partyTab1Num && <NewTag />}
      </EntryRow>
      <EntryRow title={translate('lifestyle')} onPress={openLifestyle}>
        {news?.lifestyle && <NewTag />}
      </EntryRow>
      <EntryRow title={translate('missionLobby')} onPress={openTasks}>
        {news?.taskHallShowNew && <NewTag />}
      </EntryRow>
      {hasAnimals && (
        <EntryRow title={translate('creatureRaffle')} onPress={() => ui.open('AnimalsGameMainScreen')}>
          <View style={styles.diamonds}>
            <Text style={styles.amount}>{whenKnown(appStore.animalsGameDiamond)}</Text>
            <Picture name="icon_diamonds" width={14 * W} height={11 * W} />
          </View>
        </EntryRow>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  diamonds: { ...row, gap: 4 * W },
  amount: { fontSize: 16 * W, color: colors.words },
});
