import { ApiFailure } from '../../api/ApiFailure';
import { inviteApi } from '../../api/inviteApi';
import type { Id } from '../../api/types';
import { persisted } from '../../core/persisted';
import { sameId } from '../../core/sameId';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { IntroduceRequest } from '../../models/introduction';

declare module '../../core/ui' {
  interface Views {
    introduction: IntroduceRequest;
  }
}

const introduced = 'User Already Has Introducer';
const refusals: Record<string, TextKey> = {
  'Introducer Can Not Be Two-way': 'temporarilyCanNotAndEachOtherInvitations',
  [introduced]: 'youHaveInviter',
};

/** Whether the member has confirmed the inviter before: the response got lost, or she used another phone. */
async function isKnown({ nickname, avatar }: IntroduceRequest['introducer']): Promise<boolean> {
  const mine = await inviteApi.getMyIntroducerInfo();
  return mine.nickname === nickname && mine.avatar === avatar;
}

const others = (id: Id) => (request: IntroduceRequest) => !sameId(request.introduce_id, id);

/** Changes the stored requests to confirm an inviter. The service sends each request only once. */
const changeStored = (change: (list: IntroduceRequest[]) => IntroduceRequest[]): Promise<void> =>
  persisted
    .introductions()
    .change(({ list }) => ({ list: change(list) }))
    .catch(() => {}); // a full phone forgets the request at the next start

/**
 * Asks the member to confirm that another member has invited her. The question lies above everything, and
 * isn't shown again while it is open.
 */
class IntroduceService {
  private readonly introduces = new Set<string>();
  /** Requests to which the member's answer could not be sent, since the app started. */
  private readonly failed = new Set<string>();

  async showIntroduceOverlay(request: IntroduceRequest): Promise<void> {
    const id = String(request.introduce_id);
    if (!request.introducer || this.introduces.has(id)) return;
    this.introduces.add(id);
    ui.show('introduction', request).then(() => this.introduces.delete(id));
    await changeStored((list) => [...list.filter(others(id)), request]);
  }

  /** Shows the requests to confirm an inviter that were open when the app ended. */
  async askAgain(): Promise<void> {
    for (const request of (await persisted.introductions().get()).list) this.showIntroduceOverlay(request);
  }

  /**
   * Resolves with false when the answer failed and the member has to repeat it: nothing else can be touched
   * until then. After a second failure she may go on, and is asked again at the next start. A refusal by the
   * service is final.
   */
  async answer({ introduce_id: id, introducer }: IntroduceRequest, result: 1 | -1): Promise<boolean> {
    try {
      await inviteApi.handleIntroduce(id, result);
    } catch (failure) {
      if (!(failure instanceof ApiFailure)) throw failure;
      const { status = 500, message } = failure;
      if (status >= 500 || status === 401) {
        const isSecond = this.failed.has(String(id));
        this.failed.add(String(id));
        return isSecond; // the member has been told why the answer failed
      }
      const isDone = result === 1 && message === introduced && (await isKnown(introducer).catch(() => true));
      if (!isDone) ui.toast(translate(refusals[message] ?? 'noLongerThere').trim());
    }
    await changeStored((list) => list.filter(others(id)));
    return true;
  }
}

export const introduceService = new IntroduceService();
