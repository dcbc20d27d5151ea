import { createStores } from '../../core/registry';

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
