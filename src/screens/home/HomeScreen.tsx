import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenReaderHeading } from '../../components/Heading';
import { Pager } from '../../components/Pager';
import { colors } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { backButton } from '../../platform/backButton';
import { preload } from '../routes';
import { FocusedMemberPage } from './FocusedMemberPage';
import { HomeFeed } from './HomeFeed';
import { OfflineBar } from './OfflineBar';
import { StartUpPopups, welcomeNewMember } from './popups/startUpPopups';
import { UpdateMarker } from './UpdateMarker';

/** Handles the back button: from the member's page to the feed, and from the feed out of the app. */
function onBack(): boolean {
  const { appStore, homeTabStore } = createStores();
  if (appStore.route?.current !== 'Home') return false;
  if (homeTabStore.outIndex === 0) {
    ui.reset(NavigationType.AndroidBack);
    return false;
  }
  homeTabStore.setOutIndex(0);
  return true;
}

/** Shows the start-up popups on mount and whenever the app returns to the foreground. */
function useStartUpPopups(): void {
  const [popups] = useState(() => new StartUpPopups());
  useEffect(() => {
    welcomeNewMember().catch(() => {});
    popups.run();
    return () => popups.stop();
  }, [popups]);
  useChange(createStores().appStore, 'appState', (state) => state === 'active' && popups.run());
}

/** The feed of members' cards and, beside it, the page of the member whose card is in view. */
export default observer(function HomeScreen() {
  const { homeTabStore, worldActivityStore } = createStores();

  useEffect(() => {
    homeTabStore.open().then(() => preload('ChatMain', 'SendGiftScreen'));
    worldActivityStore.getCompetitionInfo(); // loads the competition's pictures in advance
  }, [homeTabStore, worldActivityStore]);
  useStartUpPopups();
  useEffect(() => backButton.listen(onBack), []);

  return (
    <View style={styles.page}>
      <ScreenReaderHeading text={translate('homeTab')} />
      <Pager
        index={homeTabStore.outIndex}
        onIndex={(index) => homeTabStore.setOutIndex(index === 1 ? 1 : 0)}
        pages={[<HomeFeed key="feed" />, <FocusedMemberPage key="member" />]}
      />
      <OfflineBar />
      <UpdateMarker />
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.night } });
