import { observed } from '../../core/observed';

const everybody = 3;

const empty = {
  name: null as string | null,
  /** Who may join: 1 men, 0 women, 3 both. */
  gender_limit: everybody,
  send_time_id: null as number | null,
  /** The time of day at which the club's red packets are sent, as "HH:mm:ss". */
  send_time: null as string | null,
  /** What each member of the club receives a day. */
  packet_money: null as number | null,
  notice: null as string | null,
};
type Draft = typeof empty;

/** The draft of a new club, through all steps of its form. It is kept until the club exists. */
export class CreateClubStore implements Draft {
  name = empty.name;
  gender_limit = empty.gender_limit;
  send_time_id = empty.send_time_id;
  send_time = empty.send_time;
  packet_money = empty.packet_money;
  notice = empty.notice;

  constructor() {
    observed(this, 'set');
  }

  private set(fields: Partial<Draft>): void {
    Object.assign(this, fields);
  }

  clear = () => this.set(empty);
  setClubName = (name: string) => this.set({ name });
  setClubGender = (gender_limit: number) => this.set({ gender_limit });
  setClubSendTime = (send_time_id: number, send_time: string) => this.set({ send_time_id, send_time });
  setClubMoney = (packet_money: number) => this.set({ packet_money });
  setClubNotice = (notice: string) => this.set({ notice });

  /**
   * The body of the request that creates the club. It ignores the draft's `gender_limit`: a new club is open
   * to everybody.
   */
  get body() {
    return {
      name: this.name ?? '',
      gender_limit: everybody,
      send_time_id: this.send_time_id ?? 0,
      packet_money: this.packet_money ?? 0,
      notice: this.notice ?? '',
    };
  }
}
