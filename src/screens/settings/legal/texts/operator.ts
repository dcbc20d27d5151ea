import { settings } from '../../../../core/settings';

const { operatorName, operatorAddress, operatorEmail, privacyPage } = settings;

/** What the legal texts say of the operator. A build that names none speaks of "the operator" and the Help Center. */
export const operator = {
  en: operatorName || 'the operator of Corvida',
  zh: operatorName || '蔓云镇的运营方',
  /** Lines to stand below a sentence. */
  contact: [operatorName, operatorAddress, operatorEmail]
    .filter(Boolean)
    .map((line) => `\n${line}`)
    .join(''),
  privacyPage: privacyPage && `（${privacyPage}）`,
};
