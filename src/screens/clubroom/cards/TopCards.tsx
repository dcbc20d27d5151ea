import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { across, W } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { createStores } from '../../../core/registry';
import type { Once } from '../../../utils/oneAtATime';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { openGameOptions } from '../room/truthOrDare';
import { AdventureGameCard } from './AdventureGameCard';
import { ClubTaskCard } from './ClubTaskCard';

interface Props {
  clubId: string;
  on: ChatCallbacks;
  once: Once;
  /** Called with the height of the cards, for which the message list keeps room. */
  onHeight: (height: number) => void;
}

/** The height of one card with two lines of text. */
export const cardRoom = 87 * W;

/** The cards of the daily task and the running game, above a club's messages. */
export const TopCards = observer(({ clubId, on, once, onHeight }: Props) => {
  const { clubChatStore } = createStores();
  const { clubTaskInfo: task, clubAdventureGameInfo: game } = clubChatStore;
  const isEmpty = !task && !game;
  // Only at the end is it certain that there was no card: until then, one may still be loading.
  const leave = useLatest(() => isEmpty && onHeight(0));
  useEffect(() => () => void leave.current(), []);
  if (isEmpty) return null;
  return (
    <View
      pointerEvents="box-none"
      style={styles.box}
      onLayout={({ nativeEvent }) => onHeight(Math.ceil(nativeEvent.layout.height))}
    >
      {task && (
        <ClubTaskCard
          info={task}
          onSubmit={() => on.openTaskOptions?.(task.task)}
          onClose={() => clubChatStore.setOffClubTask(true, task.task.id)}
        />
      )}
      {game && (
        <AdventureGameCard
          info={game}
          onSubmit={() => openGameOptions(clubId, game, once)}
          onAvatar={(userId) => on.gotoHomeDetail?.(userId)}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { ...across, top: 0, padding: 5 * W, rowGap: 5 * W },
});
