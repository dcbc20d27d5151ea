/**
 * The component for the cells of a list. `undefined` stands for the list's own cell, which will do on phones:
 * their screen readers read from top to bottom, whatever the order of the views.
 */
export const RowCell = undefined;
