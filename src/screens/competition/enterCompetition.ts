import { ApiFailure } from '../../api/ApiFailure';
import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { CompetitionStatus } from '../../models/competition';
import { submitWithRetry } from '../../services/file/submitFile';
import { chooseFilm } from '../../services/media/chooseFilm';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { submitCompititionService } from './submitCompititionService';

/** The longest video for the competition, in seconds, as the picker wants it. */
const longest = 300;
/** The shortest video for the competition, in milliseconds, as the picker wants it. */
const shortest = 30_000;

const told = (content: TextKey, title: TextKey = 'unableParticipateCompetitionTitle') =>
  ({ title, content, button: 'gotIt' }) as const;

const refusals: Refusals = {
  'Gender Limit1': told('onlyFemalesCanParticipateCompetition'),
  'Gender Limit0': told('onlyMalesCanParticipateCompetition'),
  'Competition Is Ended'() {
    const { worldActivityStore } = createStores();
    worldActivityStore.updateCompetition({ status: CompetitionStatus.Over });
    worldActivityStore.reload();
    const [title, content, btnString] = ['competitionFinished', 'competitionIsOverContent', 'gotIt'] as const;
    ui.ask(dialogOf(title, content, btnString));
  },
};

function refuse(failure: unknown): void {
  if (!(failure instanceof ApiFailure)) return ui.toast(translate('outTimeContent'));
  tellRefusal(failure, refusals, ({ status }) => {
    if (status !== 403) return false;
    ui.ask({
      type: 1,
      title: translate('unableParticipateCompetitionTitle'),
      btnString: translate('gotIt'),
    });
  });
}

/**
 * Lets the member choose, preview and send a video for the competition. `onEntered` is called if the page is
 * still in front after that.
 */
export async function enterCompetition(competition: Id, onEntered: (entry: Id) => void): Promise<void> {
  const isHere = pageInFront();
  try {
    await underLoading(() => competitionApi.preJoinCompetition(competition));
    if (!isHere()) return;
    const { type } = await ui.ask(
      dialogOf('participateInCompetitionTitle', 'participateInCompetitionContent', 'uploadNow', 'cancel'),
    );
    const film = type === 'confirm' && (await chooseFilm(longest, { minDuration: shortest }));
    if (!film) return;
    const entry = await submitWithRetry([film[0], film[1]], 'yourVideoUploadFailedContent', () =>
      submitCompititionService.submitCompitition(film, competition),
    );
    if (!entry) return;
    ui.toast(translate('submitSuccessfully').trim(), 'success');
    if (isHere()) onEntered(entry);
  } catch (failure) {
    refuse(failure);
  }
}
