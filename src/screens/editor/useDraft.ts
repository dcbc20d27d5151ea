import { useState } from 'react';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';

export type Draft = ReturnType<typeof useDraft>;

/**
 * A copy of the own record, on which the member works. What is saved stays on the page: the own record tells it only
 * once the staff has looked at it.
 */
export function useDraft() {
  const { selfStore } = createStores();
  const [saved, setSaved] = useState<Partial<SelfInfo>>({});
  const [changes, setChanges] = useState<Partial<SelfInfo>>({});
  const record = { ...selfStore.userInfo!, ...saved, ...changes };

  const save = () =>
    underLoading(async () => {
      const { sports, ...fields } = changes;
      const ids = sports?.map(({ id }) => id);
      try {
        await selfStore.saveUserInfoWithApi({ ...fields, ...(ids && { sports: ids as never }) });
      } catch (failure) {
        return tellRefusal(failure, { 403: 'profileChecking' });
      }
      setSaved({ ...saved, ...changes });
      setChanges({});
      ui.hideKeyboard();
      ui.toast(translate('profileSubmitted'), 'success');
    });

  return {
    record,
    isChanged: Object.keys(changes).length > 0,
    change: (fields: Partial<SelfInfo>) => setChanges((old) => ({ ...old, ...fields })),
    save,
  };
}
