import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { pageInFront } from '../../core/ui';

/** Nothing else can be touched until the work is done, or has failed. */
export async function underLoading<Result>(work: () => Promise<Result>, text?: string): Promise<Result> {
  const { renderStore } = createStores();
  renderStore.showLoading(text);
  try {
    return await work();
  } finally {
    renderStore.hideLoading();
  }
}

/** For what is done in a moment, as a rule: the box comes when it takes longer, unless the member has left the page. */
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
