import { observer } from 'mobx-react-lite';
import { type ComponentType, lazy, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Awaited } from '../../components/Awaited';
import { Turning } from '../../components/LoadingBox';
import { W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { pages } from '../routes';

interface Props {
  userID: string;
  isInHomeScreen: boolean;
  onClickBack: () => void;
}

const HomePage =
  pages.HomePage && (lazy(pages.HomePage.load) as ComponentType<object> as ComponentType<Props>);

/** So long a card must be in view before its member's page is made ready: nobody waits while flipping on. */
const RESTED = 500;

/** The page of the member whose card is in view, ready before the member turns to it. */
export const FocusedMemberPage = observer(() => {
  const { homeTabStore } = createStores();
  const { userID, outIndex } = homeTabStore;
  const [ready, setReady] = useState<string>();

  useEffect(() => {
    const timer = setTimeout(() => setReady(userID), outIndex === 1 ? 0 : RESTED);
    return () => clearTimeout(timer);
  }, [userID, outIndex]);

  if (!ready || !HomePage) return null;
  return (
    <Awaited fallback={<Opening />}>
      <HomePage key={ready} userID={ready} isInHomeScreen onClickBack={() => homeTabStore.setOutIndex(0)} />
    </Awaited>
  );
});

const Opening = () => (
  <View style={styles.opening}>
    <Turning size={40 * W} />
  </View>
);

const styles = StyleSheet.create({ opening: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
