import { LegalText } from './LegalText';
import { privacyZh } from './texts/privacyZh';

export default () => <LegalText title="蔓云镇 隐私权保护声明" blocks={privacyZh} />;
