import { LegalText } from './LegalText';
import { agreeZh } from './texts/agreeZh';

export default () => <LegalText title="蔓云镇用户使用协议" blocks={agreeZh} />;
