import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { across, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import type { Once } from '../../../utils/oneAtATime';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { openGameOptions } from '../room/truthOrDare';
import { AdventureGameCard } from './AdventureGameCard';
import { ClubTaskCard } from './ClubTaskCard';

/**
 * The cards of the daily task and the running game, above a club's messages. Their height is reported to the
 * message list.
 */
export const TopCards = observer(
  ({ clubId, on, once }: { clubId: string; on: ChatCallbacks; once: Once }) => {
    const { clubChatStore } = createStores();
    const { clubTaskInfo: task, clubAdventureGameInfo: game } = clubChatStore;
    const isEmpty = !task && !game;
    useEffect(() => {
      if (isEmpty) clubChatStore.setClubTopBoxHeight();
    }, [clubChatStore, isEmpty]);
    if (isEmpty) return null;
    return (
      <View
        pointerEvents="box-none"
        style={styles.box}
        onLayout={({ nativeEvent }) => {
          const { height } = nativeEvent.layout;
          // The stored height of the cards is rounded up: ignore a difference of less than a point.
          if (Math.abs(height - clubChatStore.clubTopBoxHeight) > 1)
            clubChatStore.setClubTopBoxHeight(Math.ceil(height));
        }}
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
  },
);

const styles = StyleSheet.create({
  box: { ...across, top: 0, padding: 5 * W, rowGap: 5 * W },
});
