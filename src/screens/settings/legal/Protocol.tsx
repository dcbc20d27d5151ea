import { Blocks } from './LegalText';
import { privacyEn } from './texts/privacyEn';

/** The privacy policy without a bar. */
export default () => <Blocks blocks={privacyEn} />;
