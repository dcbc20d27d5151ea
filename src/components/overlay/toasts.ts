import { action, makeObservable, observable, observableRef } from 'mobx';

export interface Toast {
  key: number;
  text: string;
  /** A `'meanwhile'` message describes a passing state: the next message replaces it at once. */
  kind: 'danger' | 'success' | 'meanwhile';
  /**
   * Whether the message is about what the member has just pressed. A hint disappears with the page, and any
   * other message replaces it.
   */
  isHint: boolean;
  /** The operation that the message is about, if another attempt would make the message untrue. */
  about?: string;
}

/** The short messages above everything. `ToastView` shows the first one. */
class Toasts {
  /** The messages in their order: only the first is shown, because nobody would read two at once. */
  waiting: readonly Toast[] = [];
  /** The height of the large heading on the page in front. Messages are shown below it. */
  title = 0;
  private isPressing = false;
  private lastKey = 0;

  constructor() {
    makeObservable(this, {
      waiting: observableRef,
      title: observable,
      add: action,
      remove: action,
      removeAbout: action,
      endMeanwhile: action,
      keepClear: action,
    });
  }

  /**
   * Runs the handler of a press. A message that the handler adds before it returns is a hint: the service
   * can't have responded yet.
   */
  press(work: () => void): void {
    this.isPressing = true;
    try {
      work();
    } finally {
      this.isPressing = false;
    }
  }

  add(text: string, kind: Toast['kind'], about?: string): Toast {
    const toast = { key: ++this.lastKey, text, kind, about, isHint: this.isPressing && kind === 'danger' };
    const stays = (one: Toast) => !one.isHint && one.kind !== 'meanwhile' && one.text !== text;
    const others = this.waiting.filter(stays);
    this.waiting = toast.isHint ? [toast, ...others] : [...others, toast];
    return toast;
  }

  remove(toast: Toast): void {
    this.waiting = this.waiting.filter((one) => one !== toast);
  }

  /** Called when an operation is tried again: removes what was said about its last failure. */
  removeAbout(operation: string): void {
    this.waiting = this.waiting.filter(({ about, kind }) => about !== operation || kind === 'success');
  }

  /** Called when a card reports success: removes messages of the kind `meanwhile`, such as "try again". */
  endMeanwhile(): void {
    this.waiting = this.waiting.filter(({ kind }) => kind !== 'meanwhile');
  }

  /** Keeps messages below a heading of this height, until the returned function is called. */
  keepClear(height: number): () => void {
    this.title = height;
    return action(() => {
      if (this.title === height) this.title = 0;
    });
  }
}

export const toasts = new Toasts();
