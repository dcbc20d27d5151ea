import { partyApi } from '../../../api/partyApi';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { type PartyApplication, PartyApplyStatus } from '../../../models/party';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';
import { PagedList } from '../../../stores/paging/PagedList';

const { Accepted, Refused } = PartyApplyStatus;

export interface Application extends PartyApplication {
  /** True while the request that accepts or refuses the application is pending. */
  isLoading?: boolean;
}

/** The list of applications to a party, and the requests that answer them. */
export class Applications extends PagedList<Application> {
  private isAnswering = false;

  constructor(private readonly partyId: string) {
    super({
      limit: 20,
      keyOf: ({ id }) => id,
      load: ({ pos, limit, since }) =>
        partyApi.getPartyApplyListNew(partyId, { pos, limit, sync_time: since && since / 1000 }),
      onPage: (_, { first }) =>
        first &&
        createStores()
          .partyChatStore.clearUnReadApplyNum(partyId)
          .catch(() => {}), // after a failure, the unread badge stays until the next visit
    });
  }

  /**
   * Accepts or refuses an application. Calls are ignored while the answer to another application is pending.
   */
  async answer(application: PartyApplication, accept: boolean): Promise<void> {
    if (this.isAnswering) return;
    this.isAnswering = true;
    const { id } = application;
    this.change(id, { isLoading: true });
    try {
      await partyApi.handlePartyApply(id, { id, result: accept ? 1 : -1 });
      this.settle(application, accept ? Accepted : Refused);
    } catch (failure) {
      const refusals: Refusals = {
        'Handled Already': ({ body }) => this.settle(application, Number(body.error_status)),
        'Over Limit': 'partyReachedCeiling',
        'U R Not Owner': 'hostOnly',
      };
      tellRefusal(failure, refusals);
    } finally {
      this.isAnswering = false;
      this.change(id, { isLoading: false });
    }
  }

  private change(id: Application['id'], fields: Partial<Application>): void {
    this.update((row) => (row.id === id ? { ...row, ...fields } : row));
  }

  /** Shows whether an application was accepted, which the party's other leader may have decided. */
  private settle(application: PartyApplication, status: PartyApplyStatus): void {
    if (status !== Accepted && status !== Refused) return;
    this.change(application.id, { status });
    const item = { ...application, status };
    if (status === Accepted)
      eventConfig.emitPartyMemberListUIEvent({ partyId: this.partyId, type: 'add', item });
  }
}
