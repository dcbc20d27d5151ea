import type { Phone } from '../phone';
import { scrollerOf, scrollIntoSight, scrollTo } from './scrolling';
import { isField, type View } from './views';

const height = 336;

/** The phone's keyboard, and the text field that has the focus. */
export class Keyboard {
  private field?: View;
  private typed = 0;

  constructor(private readonly phone: Phone) {
    phone.window.onCommand = (view, command, args) => {
      if (command === 'scrollTo') scrollTo(phone.window, view, Number(args[0]), Number(args[1]));
      if (command === 'scrollToEnd') scrollTo(phone.window, view, 1e6, 1e6);
      if (!isField(view)) return;
      if (command === 'focus') this.focus(view);
      if (command === 'blur') this.blur();
      if (command === 'setTextAndSelection') view.props.text = args[1] ?? view.props.text;
    };
  }

  /** Called after every layout: hides the keyboard when its field has been removed. */
  onLayout(views: View[]): void {
    const { field } = this;
    const now = field && views.find(({ own }) => own === field.own);
    if (field && !now) this.move(false);
    this.field = now;
    if (this.phone.system === 'android') this.makeRoom();
  }

  /** The upper edge of the keyboard, or the lower edge of the window while the keyboard is closed. */
  get top(): number {
    return this.phone.window.size.height - (this.field ? height : 0);
  }

  focus(field: View): void {
    if (field.props.editable === false || field.own === this.field?.own) return;
    this.blur();
    this.field = field;
    this.phone.window.emit(field, 'topFocus');
    this.move(true);
  }

  blur(): void {
    const { field } = this;
    if (!field) return;
    this.field = undefined;
    this.phone.window.emit(field, 'topBlur');
    this.move(false);
  }

  write(text: string): void {
    const { field } = this;
    if (!field) throw new Error('No field is waiting for words');
    this.typed += 1;
    const selection = { start: text.length, end: text.length };
    this.phone.window.emit(field, 'topChange', { text, selection, eventCount: this.typed });
    this.phone.window.emit(field, 'topSelectionChange', { selection });
  }

  /** Presses the return key. */
  submit(): void {
    const { field } = this;
    if (field) this.phone.window.emit(field, 'topSubmitEditing', { text: field.props.text });
  }

  private move(up: boolean): void {
    const { system, window } = this.phone;
    const { width } = window.size;
    const event = {
      duration: 0,
      easing: 'keyboard',
      endCoordinates: { screenX: 0, screenY: this.top, width, height: up ? height : 0 },
      startCoordinates: { screenX: 0, screenY: window.size.height, width, height },
    };
    const name = up ? 'Show' : 'Hide';
    if (system === 'ios') {
      this.phone.tell(`keyboardWill${name}`, event);
      this.phone.tell('keyboardWillChangeFrame', event);
      if (up) this.makeRoom();
    }
    this.phone.tell(`keyboardDid${name}`, event);
  }

  /**
   * Scrolls the field above the keyboard. Android does so in every scroll view, iPhones only in those with
   * `automaticallyAdjustKeyboardInsets`.
   */
  private makeRoom(): void {
    const { field } = this;
    const scroller = scrollerOf(field?.parent);
    if (!field || !scroller) return;
    const { system, window } = this.phone;
    if (system === 'android') scrollIntoSight(window, field, window.size.height);
    else if (scroller.props.automaticallyAdjustKeyboardInsets) scrollIntoSight(window, field, this.top);
  }
}
