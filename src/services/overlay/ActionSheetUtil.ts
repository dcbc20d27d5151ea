import { ui } from '../../core/ui';
import './views';

interface Options {
  options: string[];
  /** Hears the position of the chosen row; the cancel row counts as one past the last. */
  buttonIndex?: (index: number) => void;
  showCancel?: boolean;
}

export const ActionSheetUtil = {
  showActionSheet({ options, buttonIndex, showCancel = true }: Options): void {
    const sheet = ui.show('actionSheet', {
      options,
      cancel: showCancel,
      onChoose(index) {
        sheet.close();
        buttonIndex?.(index);
      },
    });
  },
};
