import type { PageProps } from '../../core/ui';
import { exchanged } from './composer/order';
import Composer from './SendWorldWallScreen2';

/** The first version of the page that composes a post: dragging a photo onto another exchanges the two. */
export default (page: PageProps<'SendWorldWallScreen'>) => <Composer {...page} arranged={exchanged} />;
