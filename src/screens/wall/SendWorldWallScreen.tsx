import type { PageProps } from '../../core/ui';
import { exchanged } from './composer/order';
import Composer from './SendWorldWallScreen2';

/** The composer in its first version: dragging a photo onto another exchanges the two. */
export default (page: PageProps<'SendWorldWallScreen'>) => <Composer {...page} arranged={exchanged} />;
