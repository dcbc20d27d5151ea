import { when } from 'mobx';
import type { ReactNode } from 'react';
import { Keyboard } from 'react-native';
import { createStores } from '../../core/registry';
import {
  type Dialog,
  type DialogResult,
  nothingShown,
  pageInFront,
  type Shown,
  type Ui,
} from '../../core/ui';
import { DialogCard } from '../dialog/DialogCard';
import { colors } from '../theme';
import { type Frame, overlay } from './layer';
import './kitViews';
import { toasts } from './toasts';
import { RegisteredView, viewOf } from './views';

/** The dark card has a light backdrop, white cards have a dark one. */
function frameOf({ look, type, modal, ofPage, title, content }: Dialog): Frame {
  const veil = look === 'dark' && type !== 12;
  return {
    kind: 'pop',
    modal,
    ofPage,
    label: title || (typeof content === 'string' ? content : undefined),
    backdrop: veil ? 0.28 : 0.8,
    backdropColor: veil ? colors.page : colors.night,
  };
}

/**
 * Calls `close` as soon as another page is on screen, or the same one about another member. Returns a
 * function that stops watching the page.
 */
function leaveWithPage(close: () => void): () => void {
  const isHere = pageInFront();
  const { appStore } = createStores();
  return when(() => appStore.route !== undefined && !isHere(), close);
}

function open(draw: (close: () => void) => ReactNode, frame: Frame): Shown {
  const shown = overlay.open(draw, frame);
  if (frame.ofPage) shown.then(leaveWithPage(shown.close));
  return shown;
}

async function ask(dialog: Dialog): Promise<DialogResult> {
  return new Promise((resolve) => {
    const shown = open(
      (close) => (
        <DialogCard
          {...dialog}
          autoFocus
          onAnswer={(result) => {
            close();
            resolve(result);
          }}
        />
      ),
      frameOf(dialog),
    );
    dialog.until?.then(shown.close, shown.close);
    shown.then(() => resolve({ type: 'dismiss', notShowAgain: false }));
  });
}

function show(name: string, props: object): Shown {
  const view = viewOf(name);
  if (!view) {
    console.error(`No view is registered as "${name}"`);
    return nothingShown();
  }
  const { frame } = view;
  return open(
    (close) => <RegisteredView view={view} props={props} close={close} />,
    typeof frame === 'function' ? frame(props) : frame,
  );
}

/** The half of `ui` that shows something above the screens; `app` adds the half that navigates. */
export const overlayUi: Pick<Ui, 'toast' | 'removeToasts' | 'ask' | 'show' | 'closeAll' | 'hideKeyboard'> = {
  toast(text, kind = 'danger', about) {
    const toast = toasts.add(text, kind, about);
    if (toast.isHint) leaveWithPage(() => toasts.remove(toast));
  },
  removeToasts: (about) => toasts.removeAbout(about),
  ask,
  show,
  closeAll: () => overlay.closeAll(),
  hideKeyboard: () => Keyboard.dismiss(),
};
