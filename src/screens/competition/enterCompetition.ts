import { ApiFailure } from '../../api/ApiFailure';
import { competitionApi } from '../../api/competitionApi';
import type { Id } from '../../api/types';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { CompetitionStatus } from '../../models/competition';
import type { Film } from '../../platform/film/types';
import { fileCache } from '../../services/file/fileCache';
import { chooseFilm } from '../../services/media/chooseFilm';
import { underLoading } from '../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../services/refusal/tellRefusal';
import { submitCompititionService, UploadFailed } from './submitCompititionService';

/** Seconds. */
const longest = 300;
/** Milliseconds. */
const shortest = 30_000;

const told = (content: TextKey, title: TextKey = 'unableParticipateCompetitionTitle') =>
  ({ title, content, button: 'gotIt' }) as const;

const refusals: Refusals = {
  'Gender Limit1': told('onlyFemalesCanParticipateCompetition'),
  'Gender Limit0': told('onlyMalesCanParticipateCompetition'),
  'Competition Is Ended'() {
    createStores().worldActivityStore.updateCompetition({ status: CompetitionStatus.Over });
    const [title, content, btnString] = ['competitionFinished', 'competitionIsOverContent', 'gotIt'] as const;
    ui.ask({
      type: 1,
      title: translate(title),
      content: translate(content),
      btnString: translate(btnString),
    });
  },
};

function refuse(failure: unknown): void {
  if (!(failure instanceof ApiFailure)) return ui.toast(translate('outTimeContent'));
  tellRefusal(failure, refusals, ({ status }) => {
    if (status !== 403) return ui.toast(translate('outTimeContent'));
    ui.ask({
      type: 1,
      title: translate('unableParticipateCompetitionTitle'),
      btnString: translate('gotIt'),
    });
  });
}

async function agrees(title: TextKey, content: TextKey, button: TextKey): Promise<boolean> {
  const { type } = await ui.ask({
    type: 2,
    title: translate(title),
    content: translate(content),
    btnString: translate(button),
    cancelString: translate('cancel'),
  });
  return type === 'confirm';
}

/** Whether another attempt may do better. */
const isLost = (failure: unknown): boolean =>
  failure instanceof UploadFailed || (failure instanceof ApiFailure && (failure.status ?? 500) >= 500);

/** What got lost on its way is sent again as often as the member wants. */
async function send(film: Film, competition: Id): Promise<Id | undefined> {
  const isHere = pageInFront();
  for (;;)
    try {
      return await underLoading(() => submitCompititionService.submitCompitition(film, competition));
    } catch (failure) {
      if (!isLost(failure)) throw failure;
      if (!isHere()) return void ui.toast(translate('uploadedFailed'));
      if (!(await agrees('uploadedFailed', 'yourVideoUploadFailedContent', 'tryAgain'))) return;
    }
}

async function submit(film: Film, competition: Id, onEntered: (entry: Id) => void): Promise<void> {
  const entry = await send(film, competition).catch(refuse);
  if (!entry) return;
  ui.toast(translate('submitSuccessfully').trim(), 'success');
  for (const path of [film[0], film[1]]) fileCache.rm(path);
  onEntered(entry);
}

/** From the touch to the film that is looked at once more. `onEntered` hears of the entry when it takes part. */
export async function enterCompetition(competition: Id, onEntered: (entry: Id) => void): Promise<void> {
  const isHere = pageInFront();
  try {
    await underLoading(() => competitionApi.preJoinCompetition(competition));
    if (!isHere()) return;
    if (!(await agrees('participateInCompetitionTitle', 'participateInCompetitionContent', 'uploadNow')))
      return;
    const film = await chooseFilm(longest, { minDuration: shortest });
    if (film) await submit(film, competition, onEntered);
  } catch (failure) {
    refuse(failure);
  }
}
