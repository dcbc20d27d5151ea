import { createContext, useState } from 'react';
import type { Id } from '../../../api/types';
import { overlay, type Rect } from '../../../components/overlay/layer';
import { useScreen } from '../../../components/screen/useScreen';
import { colors } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { oneAtATime } from '../../../utils/oneAtATime';
import { sameId } from '../../../utils/sameId';
import { giveLikes } from '../giveLikes';
import { FlyingHearts } from './FlyingHearts';
import { LikeMenu } from './LikeMenu';

interface Options {
  /** Called when likes for an entry were paid. */
  onLiked: (submitId: Id, likes: number) => void;
  /** Opens the menu of likes again after each like, as long as the member stays on the page. */
  again?: boolean;
}

export interface Liking {
  /** Opens the menu of likes at the touched heart, pays the chosen likes, and shows the animation. */
  ask(submitId: Id, heart: Rect): Promise<void>;
  /** Stops the animation of likes and the reopening of their menu, when the member does something else. */
  moveOn(): void;
}

/** Lets the like buttons of a page open the page's menu of likes. */
export const LikesOfPage = createContext<Liking | null>(null);

export function useLikes(options: Options): Liking {
  const latest = useLatest(options);
  const screen = useScreen({ onBlur: () => liking.moveOn() });

  const [liking] = useState<Liking>(() => {
    /**
     * The last liked entry, and whether its likes were private. When the menu opens again for the same entry,
     * private likes stay selected.
     */
    let last: { entry?: Id; quiet: boolean } = { quiet: false };
    const once = oneAtATime();
    let stays = true;
    let hearts: number | undefined;

    const hideHearts = () => {
      if (hearts !== undefined) overlay.hide(hearts);
      hearts = undefined;
    };

    const choose = async (heart: Rect): Promise<number | undefined> => {
      let chosen: number | undefined;
      const menu = (close: () => void) => (
        <LikeMenu
          quiet={last.quiet}
          onQuiet={(quiet) => {
            last.quiet = quiet;
          }}
          onChoose={(likes) => {
            chosen = likes;
            close();
          }}
        />
      );
      await screen.open(menu, { kind: 'popover', from: heart, align: 'end', color: colors.nightWords });
      return chosen;
    };

    const fly = (heart: Rect, likes: number, onEnd: () => void) => {
      hideHearts();
      const end = () => {
        hideHearts();
        onEnd();
      };
      hearts = overlay.show(<FlyingHearts from={heart} likes={likes} onEnd={end} />);
    };

    return {
      ask: (entry, heart) =>
        once(async () => {
          stays = true;
          hideHearts();
          if (!latest.current.again || !sameId(entry, last.entry)) last = { entry, quiet: false };
          const likes = await choose(heart);
          if (!likes || !(await giveLikes(entry, likes, last.quiet))) return;
          latest.current.onLiked(entry, likes);
          if (stays)
            fly(heart, likes, () => {
              if (stays && latest.current.again) liking.ask(entry, heart);
            });
        }),
      moveOn() {
        stays = false;
        hideHearts();
      },
    };
  });
  return liking;
}
