import { observer } from 'mobx-react-lite';
import { type ComponentType, useCallback, useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../components/Spinner';
import { W } from '../../components/theme';
import { useRetryOnReconnect } from '../../components/useRetryOnReconnect';
import { createStores } from '../../core/registry';
import { after } from '../../utils/after';
import { preload, readyPage } from '../routes';

interface Props {
  userID: string;
  isInHomeScreen: boolean;
  onClickBack: () => void;
}

/**
 * Milliseconds for which a card must be in view before its member's page is rendered, so that flipping
 * through cards stays fast.
 */
const RESTED = 500;

/**
 * The page of the member whose card is in view. It is rendered in advance, before the member swipes to it.
 */
export const FocusedMemberPage = observer(() => {
  const { homeTabStore } = createStores();
  const { userID, outIndex } = homeTabStore;
  const [ready, setReady] = useState<string>();
  const [, rerender] = useReducer((times: number) => times + 1, 0);
  const HomePage: ComponentType<Props> | undefined = readyPage('HomePage');
  const load = useCallback(() => void preload('HomePage').then(rerender), []);

  useEffect(() => {
    const show = () => {
      setReady(userID);
      if (!readyPage('HomePage')) load();
    };
    return after(outIndex === 1 ? 0 : RESTED, show);
  }, [userID, outIndex, load]);
  useRetryOnReconnect(!HomePage, load);

  if (!ready) return null;
  if (!HomePage) return <Opening />;
  return (
    <HomePage key={ready} userID={ready} isInHomeScreen onClickBack={() => homeTabStore.setOutIndex(0)} />
  );
});

const Opening = () => (
  <View style={styles.opening}>
    <Spinner size={40 * W} />
  </View>
);

const styles = StyleSheet.create({ opening: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
