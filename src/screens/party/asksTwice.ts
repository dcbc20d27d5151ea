import { type Dialog, ui } from '../../core/ui';

interface Question extends Omit<Dialog, 'type' | 'btnString' | 'cancelString'> {
  /** The left button, which leaves everything as it is. */
  no: string;
  /** The right one. */
  yes: string;
}

/** The card for what can't be taken back: its second button goes on. */
export async function asksTwice({ no, yes, ...dialog }: Question): Promise<boolean> {
  const { type } = await ui.ask({ ...dialog, type: 12, btnString: no, cancelString: yes });
  return type === 'cancel';
}
