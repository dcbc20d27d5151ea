import type { ReactElement } from 'react';

interface PagesBehind {
  screenOptions?: { detachPreviousScreen: boolean };
  screenLayout?: (props: { children: ReactElement }) => ReactElement;
}

/** How a stack treats the pages behind the one in front. Phones put them away by themselves. */
export const pagesBehind: PagesBehind = {};
