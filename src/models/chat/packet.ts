import type { Flag } from '../../core/enums';
import type { UserBase } from '../user';
import type { PackType } from './enums';

export interface PacketReceiver {
  id: string;
  nickname: string;
  vip: number;
  receive_money: number;
  /** Milliseconds. */
  receive_at: number;
  /** 1, 2 or 3 for the receivers whom the list shows with three, two or one star. */
  ranking?: number;
  biggest?: boolean;
}

export interface PacketDetailInfo {
  type: PackType;
  sender: Pick<UserBase, 'id' | 'nickname'>;
  memo: string;
  total_money: number;
  total_num: number;
  has_receive_num: number;
  /** 1 when the signed-in member has received a share of the red packet. */
  current_user_packet_status: Flag;
  current_user_packet_money: number;
  /** The percentage of the signed-in member's share that went to the prize pool. */
  game_draw_percentage?: number;
  adventure_game?: { type: number; content: string };
  list: PacketReceiver[];
}
