import { inChinese, translate } from '../../../i18n/translate';
import { type Block, LegalText } from './LegalText';
import { withdrawEn } from './texts/withdrawEn';
import { withdrawZh } from './texts/withdrawZh';

const title = '蔓云镇用户提现协议';
const forEnglish: Block[] = [...withdrawEn, ['h2', title], ...withdrawZh];

export default () =>
  inChinese() ? (
    <LegalText title={title} blocks={withdrawZh} />
  ) : (
    <LegalText title={translate('withDrawProtocol').trim()} blocks={forEnglish} />
  );
