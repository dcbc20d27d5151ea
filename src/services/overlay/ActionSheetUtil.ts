import { ui } from '../../core/ui';
import './views';

interface Options {
  options: string[];
  /** Hears the position of the chosen row; the cancel row counts as one past the last. */
  buttonIndex?: (index: number) => void;
  showCancel?: boolean;
  /** The row that holds now. */
  chosen?: number;
}

export const ActionSheetUtil = {
  showActionSheet({ options, buttonIndex, showCancel = true, chosen }: Options): void {
    const sheet = ui.show('actionSheet', {
      options,
      cancel: showCancel,
      chosen,
      onChoose(index) {
        sheet.close();
        buttonIndex?.(index);
      },
    });
  },
};
