import { createContext, type RefObject, useState } from 'react';
import type { View } from 'react-native';
import type { Id } from '../../../api/types';
import { overlay, type Rect } from '../../../components/overlay/layer';
import { locate } from '../../../components/overlay/useAnchored';
import { useScreen } from '../../../components/screen/useScreen';
import { colors } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { sameId } from '../../../core/sameId';
import { oneAtATime } from '../../../utils/oneAtATime';
import { giveLikes } from '../giveLikes';
import { FlyingHearts } from './FlyingHearts';
import { LikeMenu } from './LikeMenu';

interface Options {
  /** Called when likes for an entry were paid. */
  onLiked: (submitId: Id, likes: number) => void;
  /** Opens the menu of likes again after each like, as long as the member stays on the page. */
  again?: boolean;
}

/** An entry of the competition, as its button for likes needs it. */
export interface Likeable {
  submit_id: Id;
  like_num: number;
  user?: { nickname: string };
}

interface Liking {
  /** Tells the page where an entry's heart is, until the returned function is called. */
  addHeart(submitId: Id, heart: RefObject<View | null>): () => void;
  /** Opens the menu of likes at the entry's heart, pays the chosen likes, and shows the animation. */
  ask(entry: Likeable): Promise<void>;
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
    let flying: number | undefined;

    const hideHearts = () => {
      if (flying !== undefined) overlay.hide(flying);
      flying = undefined;
    };

    /** The hearts on the page, by the ids of their entries. */
    const hearts = new Map<string, RefObject<View | null>>();
    const heartOf = ({ submit_id }: Likeable) => hearts.get(String(submit_id))?.current;
    /** The ranking may have moved an entry: its heart is looked for anew each time. */
    const placeOf = (entry: Likeable) =>
      new Promise<Rect | undefined>((resolve) => locate(heartOf(entry), resolve));

    const choose = async (entry: Likeable): Promise<number | undefined> => {
      const from = await placeOf(entry);
      if (!from) return;
      let chosen: number | undefined;
      const menu = (close: () => void) => (
        <LikeMenu
          name={entry.user?.nickname}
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
      const anchor = () => heartOf(entry);
      await screen.open(menu, { kind: 'popover', from, anchor, align: 'end', color: colors.nightWords });
      return chosen;
    };

    const fly = (heart: Rect, likes: number, onEnd: () => void) => {
      hideHearts();
      const end = () => {
        hideHearts();
        onEnd();
      };
      flying = overlay.show(<FlyingHearts from={heart} likes={likes} onEnd={end} />);
    };

    return {
      addHeart(submitId, heart) {
        const key = String(submitId);
        hearts.set(key, heart);
        return () => {
          if (hearts.get(key) === heart) hearts.delete(key);
        };
      },
      ask: (entry) =>
        once(async () => {
          const { submit_id: id } = entry;
          stays = true;
          hideHearts();
          if (!latest.current.again || !sameId(id, last.entry)) last = { entry: id, quiet: false };
          const likes = await choose(entry);
          if (!likes || !(await giveLikes(id, likes, last.quiet))) return;
          latest.current.onLiked(id, likes);
          const heart = await placeOf(entry);
          if (stays && heart)
            fly(heart, likes, () => {
              if (stays && latest.current.again) liking.ask(entry);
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
