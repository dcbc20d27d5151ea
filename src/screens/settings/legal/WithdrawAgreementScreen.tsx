import { LegalText } from './LegalText';
import { withdrawZh } from './texts/withdrawZh';

export default () => <LegalText title="蔓云镇用户提现协议" blocks={withdrawZh} />;
