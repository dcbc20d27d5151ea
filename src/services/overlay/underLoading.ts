import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { pageInFront } from '../../core/ui';
import type { Watched } from '../../platform/videoCompression/types';

/** Covers the screen with the loading box until `work` settles. */
export async function underLoading<Result>(work: () => Promise<Result>, text?: string): Promise<Result> {
  const { renderStore } = createStores();
  renderStore.showLoading(text);
  try {
    return await work();
  } finally {
    renderStore.hideLoading();
  }
}

/** The member didn't want to wait for the end of `underLoading`. */
export class LeftLoading extends Error {}

/**
 * For work under `underLoading` that may take minutes: the loading box shows how much is done, and has a button
 * that ends the work with `LeftLoading`.
 */
export function progressInLoading(): Watched {
  const { renderStore } = createStores();
  const leaving = new AbortController();
  const leave = () => leaving.abort(new LeftLoading());
  return {
    signal: leaving.signal,
    onProgress: (part) => renderStore.showProgress(part < 1 ? { part, leave } : undefined),
  };
}

/**
 * For work that usually takes a moment: the loading box appears only when it takes longer, and the member is
 * still on the same page.
 */
export async function underLateLoading<Result>(work: () => Promise<Result>): Promise<Result> {
  const { renderStore } = createStores();
  const isHere = pageInFront();
  let isShown = false;
  const late = setTimeout(() => {
    if (!isHere()) return;
    isShown = !renderStore.loading.isShow;
    renderStore.showLoading();
  }, config.lateLoading);
  try {
    return await work();
  } finally {
    clearTimeout(late);
    if (isShown) renderStore.hideLoading();
  }
}
