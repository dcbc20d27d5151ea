import type { ComponentType } from 'react';
import type { Views } from '../../core/ui';
import type { Frame } from './layer';

/** What a registered view receives: what `ui.show` was given, and the way out. */
export type ViewProps<Name extends keyof Views> = Views[Name] & { close: () => void };

type FrameOf<Props> = Frame | ((props: Props) => Frame);

interface View {
  Component: ComponentType<object>;
  frame: FrameOf<object>;
}

const views = new Map<string, View>();

/**
 * Lets logic show a view by its name. A feature calls it in its `routes.ts`, with a component that loads when it
 * is first shown:
 *
 * `registerView('giftPicker', lazy(() => import('./GiftPicker')), { kind: 'pull', modal: true })`
 */
export function registerView<Name extends keyof Views>(
  name: Name,
  Component: ComponentType<ViewProps<Name>>,
  frame: FrameOf<Views[Name]>,
): void {
  views.set(name, { Component, frame } as unknown as View);
}

export const viewOf = (name: string): View | undefined => views.get(name);
