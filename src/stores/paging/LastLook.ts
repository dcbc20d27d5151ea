import type { ApiResponse } from '../../api/response';
import type { Page } from '../../api/types';
import type { Persisted } from '../../core/persisted';

/** Marks the rows of a paged list that were created after the member last opened it. */
export class LastLook {
  /** When the member opened the list the previous time, in seconds of the service's clock. */
  private lastTime: number | undefined = undefined;

  constructor(private readonly place: Persisted<number, undefined>) {}

  async marked<Row extends { created_at?: number }>(answer: ApiResponse<Page<Row>>, isFirst: boolean) {
    if (isFirst) this.lastTime = await this.place.get();
    // The rows' times are whole seconds: a row created right after `lastTime` may have the same second.
    const since = Math.floor(this.lastTime ?? Number.POSITIVE_INFINITY);
    const mark = (row: Row) => ((row.created_at ?? 0) >= since ? { ...row, isNew: true } : row);
    return { ...answer, list: answer.list.map(mark) };
  }

  note({ apiServerTime }: ApiResponse<unknown>): void {
    if (apiServerTime) this.place.trySet(Number(apiServerTime) / 1000);
  }
}
