import { createStores } from '../../core/registry';

export class TimeUtils {
  /** The service's clock in milliseconds: that of the device may be wrong by hours. */
  static now(): number {
    const { timeCorrect } = createStores().appStore;
    return timeCorrect ? timeCorrect.serveTime + Date.now() - timeCorrect.localTime : Date.now();
  }
}
