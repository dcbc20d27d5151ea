import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { pageInFront } from '../../core/ui';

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
