import { clubApi } from '../../../api/clubApi';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import type { ClubTask } from '../../../models/club/ClubTask';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import type { Once } from '../../../utils/oneAtATime';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { mentionIn, messageCallbacks } from '../../chat/messageCallbacks';
import { packetCallbacks } from '../../chat/openPacket';
import { openTaskOptions } from './dailyTask';
import { startGame } from './truthOrDare';
import { verdicts } from './verdicts';

/** The message callbacks of a club's chat. */
export function clubCallbacks(clubId: string, once: Once): ChatCallbacks {
  const { clubChatStore } = createStores();
  return {
    ...messageCallbacks(clubChatStore),
    ...packetCallbacks({ clubId }),
    ...verdicts(),

    openTaskOptions: (task) => openTaskOptions(clubId, task as ClubTask, once),
    joinWorldGame: () => once(() => startGame(clubId)),
    longPressAvatar: mentionIn('club'),

    /** Shows which members of the club won a draw of the animal game. */
    showClubAnimalDialog: (handicapId, ofClub) =>
      once(async () => {
        const isHere = pageInFront();
        const clubAnimalsGame = await underLoading(() =>
          clubApi.getGuessDaily(handicapId, ofClub, 0, 20),
        ).catch(tellRefusal);
        if (clubAnimalsGame && isHere())
          await ui.show('clubAnimals', { clubAnimalsGame, handicapId, clubId: ofClub });
      }),
    gotoRankListTab: (type) => ui.open('RankTab', { type }),
  };
}
