import { useScreen } from '../../../components/screen/useScreen';
import { useChange } from '../../../components/useChange';
import { eventConfig } from '../../../core/eventConfig';
import { sameId } from '../../../core/sameId';
import { tellFrom, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { ClubEvent } from '../../../models/club/enums';

const news: Partial<Record<ClubEvent, [title: TextKey, content: TextKey]>> = {
  [ClubEvent.DisableChat]: ['chattingFunctionClosed', 'chattingClosed'],
  [ClubEvent.Banned]: ['clubIsFrozen', 'allFunctionsOfTheClubAreBeenFrozen'],
  [ClubEvent.Freeze]: ['clubWasPutInFreeze', 'clubIsPutInFreezeAndNoMessage'],
};

/**
 * Tells the member when a club's task ends or its chat is closed. Shows nothing if `isLost`: the member has
 * read already that the club was dissolved, or that he was removed from it.
 */
export function useRoomEvents(clubId: string, isLost: boolean): void {
  const screen = useScreen();
  useChange(eventConfig, 'clubEvent', (event) => {
    if (isLost || !event || !sameId(event.id, clubId)) return;
    if (event.type === ClubEvent.TaskOver) ui.toast(translate('missionEnd'));
    const words = news[event.type];
    if (!words) return;
    const [title, content] = words.map(translate);
    tellFrom(screen.isFront, () => ui.ask({ type: 1, title, content, btnString: translate('onlyConfirm') }));
  });
}
