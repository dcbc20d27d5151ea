import { compareStructural } from 'mobx';
import { useState } from 'react';
import { useChange } from '../../components/useChange';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { saveProfile } from './saveProfile';

export type Draft = ReturnType<typeof useDraft>;

/**
 * An editable copy of the member's profile. Saved changes stay in the copy, because the profile itself
 * changes only after the review.
 */
export function useDraft() {
  const { selfStore } = createStores();
  const [saved, setSaved] = useState<Partial<SelfInfo>>({});
  const [entries, setEntries] = useState<Partial<SelfInfo>>({});
  const known = { ...selfStore.userInfo!, ...saved };
  const isNew = ([field, value]: [string, unknown]) =>
    !compareStructural(value, known[field as keyof SelfInfo] ?? '');
  const changes: Partial<SelfInfo> = Object.fromEntries(Object.entries(entries).filter(isNew));

  const keep = (fields: Partial<SelfInfo>) => setSaved((old) => ({ ...old, ...fields }));
  useChange(eventConfig, 'profileRefusedEvent', (event) =>
    setSaved(({ nickname, ...others }) => (event?.isName ? others : nickname ? { nickname } : {})),
  );

  const save = () =>
    underLoading(async () => {
      try {
        await saveProfile(changes);
      } catch (failure) {
        return tellRefusal(failure, { 403: 'profileChecking' });
      }
      keep(changes);
      setEntries({});
      ui.hideKeyboard();
      ui.toast(translate('profileSubmitted'), 'success');
    });

  return {
    record: { ...known, ...entries },
    isChanged: Object.keys(changes).length > 0,
    change: (fields: Partial<SelfInfo>) => setEntries((old) => ({ ...old, ...fields })),
    save,
    /** Adds fields to the draft after another page has saved them. */
    keep,
  };
}
