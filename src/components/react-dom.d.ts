declare module 'react-dom' {
  import type { ReactNode, ReactPortal } from 'react';

  /** Renders `children` into another element of the page than their parent's. */
  export function createPortal(children: ReactNode, element: Element): ReactPortal;
}
