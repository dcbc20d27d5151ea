import {
  NavigationContext,
  NavigationRouteContext,
  StackActions,
  useFocusEffect,
} from '@react-navigation/native';
import { createContext, type ReactNode, useCallback, useContext, useEffect, useState } from 'react';
import { nothingShown, type Shown } from '../../core/ui';
import { type Frame, overlay } from '../overlay/layer';
import { useLatest } from '../useLatest';
import { countToClose, keysBelow } from './pagesBelow';

interface Hooks {
  /** Called when the page comes to the front. */
  onFocus?: () => void;
  /** Called when another page comes to the front, or this page closes. */
  onBlur?: () => void;
}

export interface ScreenHandle {
  isFront(): boolean;
  /**
   * Closes this page, but none above it. With `pages`, pages below it close as well: 3 closes this page and
   * the two from which it was opened.
   */
  close(pages?: number): void;
  /**
   * Opens a view above the screens that closes together with this page. While another page is in front,
   * nothing opens.
   */
  open(draw: (close: () => void) => ReactNode, frame: Frame): Shown;
  /** Sets whether a swipe from the edge closes the page. Some pages can never be closed by a swipe. */
  allowSwipe(allowed: boolean): void;
  /** Closes the page after a while, unless the member has already moved on. */
  backLater(ms: number): void;
}

/** Whether a page can ever be closed by a swipe. */
export const SwipesContext = createContext(true);

/**
 * Tells a page whether it is in front, closes it, and opens views that close with it. Components outside a
 * page count as in front.
 */
export function useScreen(hooks: Hooks = {}): ScreenHandle {
  const navigation = useContext(NavigationContext);
  const latest = useLatest(hooks);
  const context = useContext(NavigationRouteContext);
  const route = useLatest(context);
  const hasSwipes = useContext(SwipesContext);

  const [own] = useState(() => ({
    /** The keys of the pages that lay below this one when it opened. */
    below: keysBelow(navigation?.getState()?.routes ?? [], context?.key),
    shown: new Set<Shown>(),
    timers: new Set<ReturnType<typeof setTimeout>>(),
  }));

  useEffect(() => {
    const leave = () => {
      for (const shown of own.shown) shown.close();
      for (const timer of own.timers) clearTimeout(timer);
      own.timers.clear();
    };
    const focus = navigation?.addListener('focus', () => latest.current.onFocus?.());
    const blur = navigation?.addListener('blur', () => {
      leave();
      latest.current.onBlur?.();
    });
    return () => {
      leave();
      focus?.();
      blur?.();
    };
  }, [navigation, own]);

  const [screen] = useState<ScreenHandle>(() => ({
    isFront: () => navigation?.isFocused() ?? true,
    close(pages = 1) {
      const stack = navigation?.getState();
      // A page with the same key may be about somebody else by now.
      const isOurs = ({ key, params }: { key: string; params?: object }) =>
        key === route.current?.key && params === route.current.params;
      if (stack?.type !== 'stack' || !stack.routes.slice(1).some(isOurs)) return; // the first page stays open
      const count = countToClose(stack.routes, own.below, pages);
      navigation?.dispatch({ ...StackActions.pop(count), source: route.current?.key, target: stack.key });
    },
    open(draw, frame) {
      if (!screen.isFront()) return nothingShown();
      const shown = overlay.open(draw, frame);
      own.shown.add(shown);
      shown.then(() => own.shown.delete(shown));
      return shown;
    },
    allowSwipe: (allowed) => navigation?.setOptions({ gestureEnabled: allowed && hasSwipes }),
    backLater(ms) {
      const timer = setTimeout(() => {
        own.timers.delete(timer);
        if (screen.isFront()) screen.close();
      }, ms);
      own.timers.add(timer);
    },
  }));
  return screen;
}

/**
 * Runs each time the page comes to the front, the first time included. A function that `run` returns is
 * called when the page leaves the front.
 */
export function useWhileFront(run: () => unknown): void {
  const latest = useLatest(run);
  useFocusEffect(
    useCallback(() => {
      const leave = latest.current();
      return typeof leave === 'function' ? () => leave() : undefined;
    }, []),
  );
}
