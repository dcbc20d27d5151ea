import { ApiFailure, isUnanswered } from '../../../api/ApiFailure';
import { clubApi, type FreeAdventure } from '../../../api/clubApi';
import { FileType } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { pageInFront, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { PackType } from '../../../models/chat/enums';
import type { ClubAdventureGameInfo } from '../../../models/club/adventureGame';
import { AdvTaskSubmitStatus, ClubTaskStatus } from '../../../models/club/enums';
import { randomId } from '../../../platform/digest';
import { offer } from '../../../services/overlay/ActionSheetUtil';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { underLateLoading } from '../../../services/overlay/underLoading';
import type { Once } from '../../../utils/oneAtATime';
import { askInChat, showDialogInChat } from '../../chat/askInChat';
import { payInstead } from './payInstead';
import { submitFilm } from './submitFilm';

/**
 * Opens the page that starts a game of truth or dare, unless one is running: a club plays one game at a time.
 */
export async function startGame(clubId: string): Promise<void> {
  const isHere = pageInFront();
  try {
    await underLateLoading(() => clubApi.getClubAdventureGame(clubId));
  } catch (failure) {
    const isFree = failure instanceof ApiFailure && failure.status === 404;
    if (isFree && isHere()) ui.open('StartClubGameScreen', { clubId });
    else if (!isFree) ui.toast(translate('yourNetworkIsNotStable'));
    return;
  }
  if (!isHere()) return;
  await askInChat(dialogOf('AdventureDoing', 'AdventureDoingContent', 'waitAgain'));
}

function answer(clubId: string, { adventure_game, packet }: ClubAdventureGameInfo): Promise<void> {
  const { id, type, content, expiry_time } = adventure_game;
  const card = {
    id,
    content,
    content_type: FileType.Video,
    adventure_type: type,
    expiry_time: Number(expiry_time),
  };
  const game = { adventure_game: card, pid: String(packet.pid), status: ClubTaskStatus.NoComment };
  return submitFilm(clubId, { game });
}

/** Passes the truth-or-dare card on to other members, by paying another red packet of the same amount. */
async function passOn(clubId: string, { adventure_game, packet }: ClubAdventureGameInfo): Promise<void> {
  const text = format(translate('skipIcebreakerContent'), { money: packet.total_money });
  const dialog = dialogOf('skipIcebreakerTitle', { text }, 'skipIcebreakerBtn', 'cancel');
  const { clubChatStore, selfStore } = createStores();
  const card = { type: PackType.Adventure, club_id: clubId, pid: adventure_game.id } as const;
  if (!(await payInstead(card, { yuan: packet.total_money }, { dialog, ask: showDialogInChat }))) return;
  const self = selfStore.userInfo!.id;
  await clubChatStore.updateClubAdvGameStatus(clubId, self, AdvTaskSubmitStatus.Submitted);
}

/** Offers a player the ways to answer the truth-or-dare card or to pass it on. */
export function openGameOptions(clubId: string, game: ClubAdventureGameInfo, once: Once): void {
  if (!game.adventure_game || !game.packet) return;
  eventConfig.emitStopAudioByForeceEvent();
  ui.hideKeyboard();
  offer(
    ['openAlbum', () => once(() => answer(clubId, game))],
    ['sendMatchmakerHongbao', () => once(() => passOn(clubId, game))],
  );
}

export async function startFreeGame(clubId: string, { game_id }: FreeAdventure): Promise<void> {
  try {
    const answer = await clubApi.sendFreeGame({ game_id, club_id: clubId, message_no: randomId() });
    await createStores().clubChatStore.clearFreeGameNum();
    if (answer.is_start === 0) ui.toast(translate('gameInProgress').trim());
  } catch (failure) {
    // If no response came, the app has already shown a message.
    if (!isUnanswered(failure)) ui.toast(translate('sendFreeGameFail'));
  }
}
