import { LegalText } from './LegalText';
import { agreeEn } from './texts/agreeEn';

export default () => <LegalText title="TERMS OF USE" blocks={agreeEn} />;
