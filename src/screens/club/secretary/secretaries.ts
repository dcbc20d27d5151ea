import type { ApiFailure } from '../../../api/ApiFailure';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubMemberType } from '../../../models/club';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

export const minMoney = 500;
export const maxMoney = 10_000;

/** Whose role has changed, as the service says: in the list of the members and in the member's own clubs. */
export function setRoles(clubId: string, ids: (string | number)[] = [], type: ClubMemberType): void {
  const { clubMemberListStore, selfStore } = createStores();
  const changes = ids.map((id) => ({ id: String(id), type }));
  clubMemberListStore.updateClubMemberStatus(clubId, changes);
  selfStore.operateClubSecretary(clubId, changes).catch(() => {}); // the lists are read anew at the next start
}

const limits: Record<string, () => string> = {
  [`Minimum red packet ${minMoney}`]: () => translate('secretaryHongbaoMin') + minMoney,
  [`Maximum red packet ${maxMoney}`]: () => translate('secretaryHongbaoMax') + maxMoney,
};

export function tellSecretaryFailure(failure: unknown): void {
  tellRefusal(failure, {}, ({ status, message }: ApiFailure) => {
    const limit = status === 400 ? limits[message]?.() : undefined;
    ui.toast(limit ?? translate(status === 404 ? 'userQuit' : 'outTimeContent'));
  });
}
