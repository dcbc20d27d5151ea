import { settings } from '../../core/settings';
import { support } from '../../platform/support';

/** The chat with the customer service. It knows people by their member id, or by their device. */
class HyphenateService {
  private lastUserName: string | undefined;

  setup(name: string): void {
    if (name === this.lastUserName) return;
    this.lastUserName = name;
    support
      .setup({ userName: name, password: settings.supportPassword, appKey: settings.supportAppKey })
      .catch(() => {
        this.lastUserName = undefined; // the next change of user tries again
      });
  }

  present = () => support.present();
}

export const hyphenateService = new HyphenateService();
