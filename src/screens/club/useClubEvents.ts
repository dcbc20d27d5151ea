import { reaction } from 'mobx';
import { useEffect, useRef, useState } from 'react';
import { useScreen } from '../../components/screen/useScreen';
import { eventConfig } from '../../core/eventConfig';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ClubEvent } from '../../models/club';
import { sameId } from '../../utils/sameId';

type Words = (club: string) => [title: string, content: string];

const words: Partial<Record<ClubEvent, Words>> = {
  [ClubEvent.RemovedOut]: (club) => [
    translate('youAreRemoved'),
    translate('youAreRemovedFrom') + club + translate('clubByClubOwner'),
  ],
  [ClubEvent.Released]: (club) => [
    translate('clubDismissedShort'),
    translate('blankClub') + club + translate('clubHasBeenDismissedByClubOwner'),
  ],
  [ClubEvent.ReleasedSystemLackmoney]: () => [translate('clubDismissedShort'), translate('freezeSevenDays')],
  [ClubEvent.ReleasedSystemNopeople]: () => [translate('clubDismissedShort'), translate('nobodyJoinIn')],
};

/** The page of a club that has ended, or that the member was sent away from, says so and leads back to the clubs. */
export function useClubEvents(clubId: string, clubName: string): void {
  const screen = useScreen();
  const name = useRef(clubName);
  name.current = clubName;
  // Asked now: when the event comes, the club has already left the member's lists.
  const [isOwn] = useState(() => createStores().selfStore.isMyClub(clubId));

  useEffect(
    () =>
      reaction(
        () => eventConfig.clubEvent,
        async (event) => {
          const tell = event && words[event.type];
          if (!tell || !sameId(event.id, clubId) || !screen.isFront()) return;
          if (isOwn && event.type === ClubEvent.Released) return; // the owner did it
          const [title, content] = tell(name.current);
          await ui.ask({ type: 1, modal: true, title, content, btnString: translate('onlyConfirm') });
          ui.reset(NavigationType.Club);
        },
      ),
    [clubId, isOwn, screen],
  );
}
