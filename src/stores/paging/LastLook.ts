import type { Answer } from '../../api/answer';
import type { Page } from '../../api/types';
import type { Kept } from '../../core/kept';

/** What is new in a list since the member last looked at it: every page is compared with the same look. */
export class LastLook {
  /** The service's seconds. */
  private before: number | undefined = undefined;

  constructor(private readonly place: Kept<number, undefined>) {}

  async marked<Row extends { created_at?: number }>(answer: Answer<Page<Row>>, isFirst: boolean) {
    if (isFirst) this.before = await this.place.get();
    // Rows know whole seconds only: one made right after the look may seem to be of the same moment.
    const since = Math.floor(this.before ?? Number.POSITIVE_INFINITY);
    const mark = (row: Row) => ((row.created_at ?? 0) >= since ? { ...row, isNew: true } : row);
    return { ...answer, list: answer.list.map(mark) };
  }

  note({ apiServerTime }: Answer<unknown>): void {
    if (apiServerTime) this.place.note(Number(apiServerTime) / 1000);
  }
}
