import type { ComponentProps } from 'react';
import { RemotePicture } from '../RemotePicture';

/** A member's photo in any shape. A silhouette stands for whoever has none, and for one that doesn't come. */
export const MemberPicture = (props: Omit<ComponentProps<typeof RemotePicture>, 'otherwise'>) => (
  <RemotePicture {...props} otherwise="placeholderImage" />
);
