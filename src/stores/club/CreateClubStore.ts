import { observed } from '../../core/observed';

const everybody = 3;

const empty = {
  name: null as string | null,
  /** 1 men, 0 women, 3 both. */
  gender_limit: everybody,
  send_time_id: null as number | null,
  /** "HH:mm:ss" */
  send_time: null as string | null,
  /** What each member receives a day. */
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

  /** The request's body. A new club is open to everybody, whatever `gender_limit` the draft has. */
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
