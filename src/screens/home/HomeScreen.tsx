import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../components/theme';
import { createStores } from '../../core/registry';
import { FocusedMemberPage } from './FocusedMemberPage';
import { HomeFeed } from './HomeFeed';
import { OfflineBar } from './OfflineBar';
import { OuterPager } from './OuterPager';
import { UpdateMarker } from './UpdateMarker';

/** The feed of members' cards and, beside it, the page of the member whose card is in view. */
const HomeScreen = observer(() => {
  const { homeTabStore } = createStores();

  useEffect(() => {
    homeTabStore.open();
  }, [homeTabStore]);

  return (
    <View style={styles.page}>
      <OuterPager
        index={homeTabStore.outIndex}
        onIndex={(index) => homeTabStore.setOutIndex(index)}
        pages={[<HomeFeed key="feed" />, <FocusedMemberPage key="member" />]}
      />
      <OfflineBar />
      <UpdateMarker />
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.night } });

export default HomeScreen;
