import { Screen } from '../../../components/screen/Screen';
import { Blocks } from './LegalText';
import { privacyEn } from './texts/privacyEn';

/** The privacy policy without a header. */
export default () => (
  <Screen header={false}>
    <Blocks blocks={privacyEn} />
  </Screen>
);
