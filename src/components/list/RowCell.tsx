import type { ComponentType } from 'react';

/**
 * `undefined` stands for the list's own cell. It will do on phones, where screen readers read from top to
 * bottom, whatever the order of the views.
 */
export const RowCell: ComponentType | undefined = undefined;
