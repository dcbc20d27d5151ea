import type { ComponentType } from 'react';

/** The list's own cell: phones read the screen from top to bottom, whatever the order of its views. */
export const RowCell: ComponentType | undefined = undefined;
