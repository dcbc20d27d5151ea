import { useEffect, useState } from 'react';
import { useBackKey } from '../../components/screen/useBackKey';
import { useScreen } from '../../components/screen/useScreen';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user';
import { dialogOf } from '../../services/overlay/dialogOf';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';

export type Draft = ReturnType<typeof useDraft>;

/** A copy of the own record, on which the member works until it is saved. */
export function useDraft() {
  const { selfStore } = createStores();
  const [changes, setChanges] = useState<Partial<SelfInfo>>({});
  const screen = useScreen();
  const record = { ...selfStore.userInfo!, ...changes };
  const isChanged = Object.keys(changes).length > 0;

  const save = () =>
    underLoading(async () => {
      const { sports, ...fields } = changes;
      const ids = sports?.map(({ id }) => id);
      try {
        await selfStore.saveUserInfoWithApi({ ...fields, ...(ids && { sports: ids as never }) });
      } catch (failure) {
        return tellRefusal(failure, { 403: 'profileChecking' });
      }
      setChanges({});
      ui.hideKeyboard();
      ui.toast(translate('profileSubmitted'), 'success');
    });

  const leave = async () => {
    if (!isChanged) return screen.close();
    const { type } = await ui.ask(
      dialogOf('leaveConfirmation', 'profileEditedHasNotBeenSaved', 'cancel', 'leave'),
    );
    if (type === 'cancel') screen.close();
  };
  useBackKey(leave);
  useEffect(() => screen.allowSwipe(!isChanged), [screen, isChanged]);
  return {
    record,
    isChanged,
    change: (fields: Partial<SelfInfo>) => setChanges((old) => ({ ...old, ...fields })),
    save,
    leave,
  };
}
