import { buildSettings } from '../../../../core/buildSettings';

const { operatorName, operatorAddress, operatorEmail, privacyPage } = buildSettings;

/**
 * The operator's name and contact in the legal texts. Builds without these settings say "the operator" and
 * refer to the Help Center.
 */
export const operator = {
  en: operatorName || 'the operator of Corvida',
  zh: operatorName || '蔓云镇的运营方',
  /** The lines below a sentence that asks to contact the operator. */
  contact: [operatorName, operatorAddress, operatorEmail]
    .filter(Boolean)
    .map((line) => `\n${line}`)
    .join(''),
  privacyPage: privacyPage && `（${privacyPage}）`,
};
