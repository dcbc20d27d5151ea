/**
 * Where a list's rows are, and how much room they have. The library takes that from what can be seen: in a window
 * that was made smaller, where the whole app is scaled down, rows would be narrower than their list.
 */
function measureFirstChildLayout(rows: HTMLElement, list: HTMLElement) {
  const { width, height } = getComputedStyle(rows);
  const place = { x: 0, y: 0, width: Number.parseFloat(width) || 0, height: Number.parseFloat(height) || 0 };
  for (let view: HTMLElement | null = rows; view && view !== list; view = view.offsetParent as typeof view) {
    place.x += view.offsetLeft;
    place.y += view.offsetTop;
  }
  return place;
}

// An `import` may give a copy of the module, which the library doesn't use.
Object.assign(require('@shopify/flash-list/dist/recyclerview/utils/measureLayout'), {
  measureFirstChildLayout,
});

export {};
