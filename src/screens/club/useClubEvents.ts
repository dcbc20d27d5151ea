import { useEffect, useRef, useState } from 'react';
import { useIsFront } from '../../components/screen/useIsFront';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { ClubEvent } from '../../models/club';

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

async function leave(event: ClubEvent | undefined, clubName: string): Promise<void> {
  const tell = event && words[event];
  if (tell) {
    const [title, content] = tell(clubName);
    await ui.ask({ type: 1, modal: true, title, content, btnString: translate('onlyConfirm') });
  }
  ui.reset(NavigationType.Club);
}

/**
 * For pages of a club: when the club is dissolved or the member removed, tells the member and returns to the
 * club tab, as soon as the page is in front. Returns whether the club is lost. Use it inside an `observer`.
 */
export function useClubEvents(clubId: string, clubName: string): boolean {
  const { selfStore } = createStores();
  const isFront = useIsFront();
  const loss = selfStore.lostClubs[clubId];
  // Read on mount whether the club is the member's own, because a dissolved club is no longer in any list.
  const [{ isOwn, known }] = useState(() => ({ isOwn: selfStore.isMyClub(clubId), known: loss }));
  const isNews = loss !== undefined && loss !== known;
  const name = useRef(clubName);
  if (!isNews) name.current = clubName;

  useEffect(() => {
    if (!isNews || !isFront) return;
    if (isOwn && loss.event === ClubEvent.Released) return; // the owner has dissolved the club, and knows it
    leave(loss.event, name.current);
  }, [isNews, isFront, isOwn, loss]);
  return isNews;
}
