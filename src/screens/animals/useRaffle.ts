import { useRef, useState } from 'react';
import { ApiFailure } from '../../api/ApiFailure';
import { animalsGameApi, type GameDetail } from '../../api/animalsGameApi';
import { useScreen, useWhileFront } from '../../components/screen/useScreen';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { dialogOf } from '../../services/overlay/dialogOf';
import { tellRefusal } from '../../services/refusal/tellRefusal';

const pollInterval = 10_000;
/** The service's error messages while the animal game is closed. */
const closed = ['has been closed', 'here is no guess today'];

/**
 * Polls the state of the next draw and the last result. If the game is closed, tells so and leaves the page.
 */
export function useRaffle() {
  const screen = useScreen();
  const [detail, setDetail] = useState<GameDetail>();
  const [result, setResult] = useState('');
  const isClosed = useRef(false);
  const isLost = useRef(false);

  const leave = async () => {
    if (isClosed.current || !screen.isFront()) return;
    isClosed.current = true;
    await ui.ask({ ...dialogOf('GameUpgrades', 'updatingNoOk', 'iKnow'), modal: true });
    screen.close();
  };
  /**
   * Updates the state of the draw. A failed connection is reported once, and again only if the member has
   * `asked` for the update.
   */
  const refresh = async (asked = false) => {
    try {
      const latest = await animalsGameApi.getAnimalsGameDetail();
      setDetail(latest);
      if (latest.win_string) setResult(latest.win_string);
      createStores().selfStore.takeBalance(latest);
      isLost.current = false;
    } catch (failure) {
      if (!(failure instanceof ApiFailure)) throw failure;
      if (failure.status === 403) return closed.includes(failure.message) ? leave() : undefined;
      if (asked || !isLost.current) tellRefusal(failure, {}, 'connectTimedout');
      isLost.current = true;
    }
  };
  useWhileFront(() => {
    refresh();
    const timer = setInterval(() => refresh(), pollInterval);
    return () => clearInterval(timer);
  });
  return { detail, result, refresh };
}
