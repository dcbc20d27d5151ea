import {
  type ComponentType,
  createContext,
  lazy,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useReducer,
} from 'react';
import type { Views } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { loadCode } from '../../platform/codeUpdate/loadCode';
import { idle } from '../../utils/whenIdle';
import { DialogCard } from '../dialog/DialogCard';
import { useRetryOnReconnect } from '../useRetryOnReconnect';
import type { Frame } from './layer';

/** The props of a registered view: those given to `ui.show`, and `close`. */
export type ViewProps<Name extends keyof Views> = Views[Name] & { close: () => void };

type FrameOf<Props> = Frame | ((props: Props) => Frame);

/**
 * A component, or a function that loads it. A component of React's `lazy` isn't accepted: it never retries a
 * failed load.
 */
type Source<Props> =
  | (((props: Props) => ReactNode) & { _result?: never })
  | { load: () => Promise<{ default: ComponentType<Props> }> };

interface View {
  source: Source<object>;
  frame: FrameOf<object>;
  /** Set when the view is first shown or preloaded. */
  Component?: ComponentType<object>;
}

const views = new Map<string, View>();

/**
 * Lets stores and services show a view by its name. A feature calls this in its `routes.ts`, with a component
 * that loads when it is first shown:
 *
 * `registerView('giftPicker', { load: () => import('./GiftPicker') }, { kind: 'pull', modal: true })`
 */
export function registerView<Name extends keyof Views>(
  name: Name,
  source: Source<ViewProps<Name>>,
  frame: FrameOf<Views[Name]>,
): void {
  views.set(name, { source, frame } as unknown as View);
}

export const viewOf = (name: string): View | undefined => views.get(name);

/** Loads the code of all views, one at a time, while the app is idle. */
export async function preloadViews(): Promise<void> {
  for (const view of views.values()) {
    if (view.Component || !('load' in view.source)) continue;
    await idle();
    const code = await view.source.load().catch(() => undefined); // tried again when the view is shown
    view.Component ??= code?.default;
  }
}

const AttemptContext = createContext({ close() {}, forget() {}, again() {} });

/**
 * Renders a registered view. A browser may be offline when its code is first loaded: a dialog then says so
 * and offers to try again.
 */
export function RegisteredView({ view, props, close }: { view: View; props: object; close: () => void }) {
  const [, rerender] = useReducer((tries: number) => tries + 1, 0);
  const attempt = useMemo(() => {
    const forget = () => {
      view.Component = undefined;
    };
    const again = () => {
      forget();
      rerender();
    };
    return { close, forget, again };
  }, [view, close]);
  view.Component ??= 'load' in view.source ? lazyComponent(view.source.load) : view.source;
  const { Component } = view;
  return (
    <AttemptContext value={attempt}>
      <Component {...props} {...{ close }} />
    </AttemptContext>
  );
}

const lazyComponent = (load: () => Promise<{ default: ComponentType<object> }>) =>
  lazy(() => loadCode(load).catch(() => ({ default: NotLoaded })));

function NotLoaded() {
  const { close, forget, again } = useContext(AttemptContext);
  useRetryOnReconnect(true, again);
  useEffect(() => forget, [forget]);
  return (
    <DialogCard
      type={2}
      content={translate('notLoaded')}
      cancelString={translate('cancel')}
      btnString={translate('tryAgain')}
      onAnswer={({ type }) => (type === 'confirm' ? again() : close())}
    />
  );
}
