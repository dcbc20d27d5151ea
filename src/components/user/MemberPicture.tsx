import type { ComponentProps } from 'react';
import { RemotePicture } from '../RemotePicture';

/** A member's photo in any shape. A silhouette replaces a photo that is missing or can't be loaded. */
export const MemberPicture = (props: Omit<ComponentProps<typeof RemotePicture>, 'otherwise'>) => (
  <RemotePicture {...props} otherwise="placeholderImage" />
);
