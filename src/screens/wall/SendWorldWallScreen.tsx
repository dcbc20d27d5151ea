import type { PageProps } from '../../core/ui';
import { exchanged } from './composer/order';
import Composer from './SendWorldWallScreen2';

/** The composer as it was: a photo changes places with the one that it is dragged to. */
export default (page: PageProps<'SendWorldWallScreen'>) => <Composer {...page} arranged={exchanged} />;
