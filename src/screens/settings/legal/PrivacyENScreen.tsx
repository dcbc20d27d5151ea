import { LegalText } from './LegalText';
import { privacyEn } from './texts/privacyEn';

export default () => <LegalText title="User Agreement & Privacy Policy" blocks={privacyEn} />;
