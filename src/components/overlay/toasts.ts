import { action, makeObservable, observable, observableRef } from 'mobx';

export interface Toast {
  key: number;
  text: string;
  /** Nobody reads to its end what held for the meantime only. */
  kind: 'danger' | 'success' | 'meanwhile';
  /** About what the member has just touched: it leaves with the page, and for any other message. */
  isHint: boolean;
  /** The operation that it tells of, if another try would make it untrue. */
  about?: string;
}

/** The short messages above everything. `ToastView` draws the first one. */
class Toasts {
  /** What became of something waits for its turn: nobody would read two at once. */
  waiting: readonly Toast[] = [];
  /** How high the title stands that the page in front has below its bar. */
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

  /** Runs what a press does. What is told before it returns is a hint: the service can't have answered yet. */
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

  /** The operation is tried again: how the last try ended is nobody's concern any more. */
  removeAbout(operation: string): void {
    this.waiting = this.waiting.filter(({ about, kind }) => about !== operation || kind === 'success');
  }

  /** Something has worked after all, and a card says so: "try again" would deny it. */
  endMeanwhile(): void {
    this.waiting = this.waiting.filter(({ kind }) => kind !== 'meanwhile');
  }

  /** Messages stand below the title, until the page has gone. */
  keepClear(height: number): () => void {
    this.title = height;
    return action(() => {
      if (this.title === height) this.title = 0;
    });
  }
}

export const toasts = new Toasts();
