import type { PageProps } from '../../core/ui';
import { exchanged } from './composer/order';
import Composer from './SendWorldWallScreen2';

/** One of two pages that compose a post. Here, dragging a photo onto another exchanges the two. */
export default (page: PageProps<'SendWorldWallScreen'>) => <Composer {...page} arranged={exchanged} />;
