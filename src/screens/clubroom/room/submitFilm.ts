import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubTaskSubmit } from '../../../models/club/ClubTask';
import { files } from '../../../platform/files';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import { chooseFilm } from '../../../services/media/chooseFilm';
import { underLoading } from '../../../services/overlay/underLoading';

/** The limits of a video that answers a task or game, in seconds. */
const longest = 300;
const shortest = 10;

interface Submits {
  task?: ClubTaskSubmit;
  game?: ClubTaskSubmit;
}

/** Submits a video from the album for a club's task or game. The member previews it first. */
export async function submitFilm(clubId: string, { task, game }: Submits): Promise<void> {
  const chosen = await chooseFilm(longest, { minDuration: shortest * 1000, type: 'task' });
  if (!chosen) return;
  const [video, poster, length] = chosen;
  const duration = Math.min(length, longest * 1000);
  const answer = { clubTaskSubmit: task, clubAdventureGameSubmit: game };
  const film = { video, poster, duration, needsCompression: true, ...answer };
  try {
    await underLoading(async () => {
      await chatBaseService.sendVideo(createStores().clubChatStore, film, clubId);
      await files.remove(poster);
    });
  } catch {
    ui.toast(translate('outTimeContent'));
  }
}
