import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { RowList } from '../../../components/list/RowList';
import { Waiting } from '../../../components/list/Waiting';
import { LocalPicture, Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, row, Style, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import type { ClubChatHistory } from '../../../models/club';
import { preload } from '../../routes';
import { ClubListItem } from './ClubListItem';
import { InvitingHeader, TitleHeader } from './ClubTabHeader';
import { createClub } from './createClub';
import { searchClubs } from './HeaderButtons';

const draw = ({ item }: { item: ClubChatHistory }) => <ClubListItem item={item} />;
const keyOf = ({ clubId }: ClubChatHistory) => clubId;

/**
 * The member's clubs, own ones first. Members without a club are invited to create one (men) or to join one
 * (women).
 */
export default observer(function ClubTabScreen() {
  const { selfStore, clubChatStore } = createStores();

  useEffect(() => {
    preload('ClubMainScreen', 'ClubmessageScreen', 'ClubSearchScreen', 'ClubDetailScreen');
  }, []);

  const isMan = selfStore.isMan();
  const own = selfStore.createClubList.length;
  const joined = selfStore.joinClubList.length;
  const { areClubsKnown } = selfStore;
  const isNew = areClubsKnown && (isMan ? own : joined) === 0;

  return (
    <Screen header={null} dark={isNew}>
      <View style={styles.page}>
        {isNew ? <InvitingHeader isMan={isMan} /> : <TitleHeader />}
        <RowList
          data={clubChatStore.showClubHistoryList}
          renderItem={draw}
          keyExtractor={keyOf}
          contentContainerStyle={styles.list}
          ListEmptyComponent={areClubsKnown && own + joined === 0 ? <NoClubs isMan={isMan} /> : <Waiting />}
          ListFooterComponent={
            !isMan && joined >= 1 && joined <= 4 ? (
              <MoreClubs text={translate('joinAnotherClub')} onPress={searchClubs} />
            ) : isMan && own >= 1 && own <= 2 ? (
              <MoreClubs text={translate('createAnotherClub')} onPress={createClub} />
            ) : null
          }
        />
      </View>
    </Screen>
  );
});

const MoreClubs = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Tap onPress={onPress} style={styles.more}>
    <Picture name="clubConcenientAdd" size={20 * W} />
    <Text style={styles.moreText}>{text}</Text>
  </Tap>
);

const NoClubs = observer(({ isMan }: { isMan: boolean }) => (
  <View style={styles.none}>
    <Text style={styles.noneTitle}>{translate('notJoinedInAnyClub')}</Text>
    <Text style={styles.noneTip}>
      {translate(isMan ? 'playGameWithClubMember' : 'joinedClubReceivingRedPackets')}
    </Text>
    <LocalPicture name="no_club_bg" width={335 * W} />
  </View>
));

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  /** The padding keeps the last rows above the tab bar, which covers the bottom of the list. */
  list: { paddingTop: 6 * W, paddingBottom: 84 + 44 * W - Style.Constants.tabsBelow },
  more: { ...row, height: 64 * W, justifyContent: 'center', columnGap: 8 * W },
  moreText: { fontSize: 14 * W, color: colors.goldInk },
  none: { alignItems: 'center', paddingTop: 48 * W, paddingHorizontal: 20 * W },
  noneTitle: { fontSize: 18 * W, fontWeight: '700', color: colors.words },
  noneTip: {
    marginTop: 8 * W,
    marginBottom: 28 * W,
    fontSize: 14 * W,
    textAlign: 'center',
    color: colors.softWords,
  },
});
