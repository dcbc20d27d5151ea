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
import { loadCode } from '../../utils/loadCode';
import { idle } from '../../utils/whenIdle';
import { DialogCard } from '../dialog/DialogCard';
import { useComeback } from '../useComeback';
import type { Frame } from './layer';

/** What a registered view receives: what `ui.show` was given, and the way out. */
export type ViewProps<Name extends keyof Views> = Views[Name] & { close: () => void };

type FrameOf<Props> = Frame | ((props: Props) => Frame);

/** A component, or where its code lies. React's own `lazy` never tries a second time: it is not taken. */
type Source<Props> =
  | (((props: Props) => ReactNode) & { _result?: never })
  | { load: () => Promise<{ default: ComponentType<Props> }> };

interface View {
  source: Source<object>;
  frame: FrameOf<object>;
  /** Once it has been shown. */
  Component?: ComponentType<object>;
}

const views = new Map<string, View>();

/**
 * Lets logic show a view by its name. A feature calls it in its `routes.ts`, with a component that loads when it
 * is first shown:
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

/** Brings the code of each view in a moment in which nobody needs the phone for anything else. */
export async function preloadViews(): Promise<void> {
  for (const view of views.values()) {
    if (view.Component || !('load' in view.source)) continue;
    await idle();
    const code = await view.source.load().catch(() => undefined); // showing it tries again
    view.Component ??= code?.default;
  }
}

const Trying = createContext({ close() {}, forget() {}, again() {} });

/** A browser may be offline when the code is first asked for: the view then says so, and each try begins anew. */
export function RegisteredView({ view, props, close }: { view: View; props: object; close: () => void }) {
  const [, draw] = useReducer((tries: number) => tries + 1, 0);
  const trying = useMemo(() => {
    const forget = () => {
      view.Component = undefined;
    };
    const again = () => {
      forget();
      draw();
    };
    return { close, forget, again };
  }, [view, close]);
  view.Component ??= 'load' in view.source ? loaded(view.source.load) : view.source;
  const { Component } = view;
  return (
    <Trying value={trying}>
      <Component {...props} {...{ close }} />
    </Trying>
  );
}

const loaded = (load: () => Promise<{ default: ComponentType<object> }>) =>
  lazy(() => loadCode(load).catch(() => ({ default: NotLoaded })));

function NotLoaded() {
  const { close, forget, again } = useContext(Trying);
  useComeback(true, again);
  useEffect(() => forget, [forget]);
  return (
    <DialogCard
      type={2}
      content={translate('networkUnconnected')}
      cancelString={translate('cancel')}
      btnString={translate('tryAgain')}
      onAnswer={({ type }) => (type === 'confirm' ? again() : close())}
    />
  );
}
