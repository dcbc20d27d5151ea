import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Dot } from '../../components/Badge';
import { TabBar } from '../../components/controls/TabBar';
import { W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';

interface Props {
  shown: number;
  onChoose: (index: number) => void;
}

/** The headings of the Messages tab, which switch between conversations and friends. */
export const Headings = observer(({ shown, onChoose }: Props) => {
  const requests = createStores().bubbleStore.showMainBubble?.chat.friendRequestNum ?? 0;
  const tabs = [
    { text: translate('privateChat') },
    { text: translate('myFriends'), badge: requests > 0 && <Dot /> },
  ];
  return <TabBar width={96 * W} tabs={tabs} active={shown} onChange={onChoose} style={styles.bar} />;
});

const styles = StyleSheet.create({ bar: { alignSelf: 'center' } });
