import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import './views';

interface Options {
  options: string[];
  /** Called with the index of the chosen option, or with `options.length` for the cancel row. */
  buttonIndex?: (index: number) => void;
  showCancel?: boolean;
  /** The index of the option that is selected now. */
  chosen?: number;
}

export const ActionSheetUtil = {
  showActionSheet({ options, buttonIndex, showCancel = true, chosen }: Options): Promise<void> {
    const sheet = ui.show('actionSheet', {
      options,
      cancel: showCancel,
      chosen,
      onChoose(index) {
        sheet.close();
        buttonIndex?.(index);
      },
    });
    return sheet;
  },
};

/** Shows a sheet with a row for each choice. Resolves when the function of the chosen row has finished. */
export async function offer(...choices: [text: TextKey, run: () => unknown][]): Promise<void> {
  let work: unknown;
  await ActionSheetUtil.showActionSheet({
    options: choices.map(([text]) => translate(text)),
    buttonIndex(index) {
      work = choices[index]?.[1]();
    },
  });
  await work;
}
