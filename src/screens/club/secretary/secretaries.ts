import type { ApiFailure } from '../../../api/ApiFailure';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

export const minMoney = 500;
export const maxMoney = 10_000;

const limits: Record<string, () => string> = {
  [`Minimum red packet ${minMoney}`]: () => translate('secretaryHongbaoMin') + minMoney,
  [`Maximum red packet ${maxMoney}`]: () => translate('secretaryHongbaoMax') + maxMoney,
};

export function tellSecretaryFailure(failure: unknown): void {
  tellRefusal(failure, { 404: 'userQuit' }, ({ status, message }: ApiFailure) => {
    const limit = status === 400 ? limits[message]?.() : undefined;
    return limit !== undefined && ui.toast(limit);
  });
}
