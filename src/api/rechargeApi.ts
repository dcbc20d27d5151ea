import type { PackType } from '../models/chat';
import type { GiftItem } from '../models/gift';
import type { UserBase } from '../models/user';
import { BaseApi } from './BaseApi';
import type { Id } from './types';

/** An offer of diamonds that are paid with yuan. */
export interface RechargeOption {
  id: Id;
  currency: number;
  money: number;
  reward_currency: number;
}

/** An offer of diamonds that are paid with tickets. */
export interface ExchangeOption {
  id: Id;
  diamond: number;
  ticket: number;
}

interface ChargeBody {
  type: string;
  channel: string;
  /** What is bought; null for a membership card. */
  details: object | null;
}

/** The service's response to a new order. The payment module gets `charge` unchanged. */
export interface ChargeOrder {
  order_no: string;
  charge: { channel: string; pay_url?: string; frontURL?: string };
}

/** A gift that was sent or received. `value` is in tickets, `created_at` in seconds. */
export interface GiftRecord {
  user: Pick<UserBase, 'avatar' | 'nickname' | 'vip'> & { user_id: string };
  gift: { image: string; number: number; value: number };
  /** -1 or -2 if the gift was returned to its sender. */
  status: number;
  created_at: number;
}

/** A red packet that the member has sent. `total_money` is in yuan, `send_time` in seconds. */
export interface SentPacketRecord {
  id: Id;
  type: PackType;
  questionnaire_id?: Id;
  total_money: number;
  total_num: number;
  receive_num: number;
  send_time: number;
}

export interface ReceivedPacketRecord {
  type: PackType;
  receive_ticket: number;
  receive_at: number;
  user: Pick<UserBase, 'id' | 'avatar'>;
}

export interface PurchaseRecord {
  /** The time of the purchase, formatted for the screen. */
  created_at: string;
  diamond: number;
  money: number;
  remain_diamond: number;
}

export interface Totals {
  send: { gift_diamond: number; packet_money: number };
  receive: { gift_ticket: number; packet_ticket: number; total_ticket: number; withdraw_total: number };
}

interface PacketRecords {
  send: SentPacketRecord;
  receive: ReceivedPacketRecord;
}

class RechargeApi extends BaseApi {
  getGifts = () => this.get<{ list: GiftItem[] }>('/gifts');

  getRecharges = (flag_apple?: number, type?: number) =>
    this.getRows<RechargeOption>('/options/recharge', { flag_apple, type });

  getExchanges = () => this.getRows<ExchangeOption>('/options/exchange');

  exchangeTicket = (body: { option_id: Id }) =>
    this.post<{ remain_ticket: number; remain_diamond: number }>(
      '/users/diamond/exchange',
      'caller checks',
      body,
    );

  createCharge = (body: ChargeBody) => this.post<ChargeOrder>('/charge', 'caller checks', body);

  /** The response's `result` is "success" when the order has been paid. */
  getChargeResult = (order_no: string, flag_type = 1) =>
    this.get<{ result: string }>('/charge/result', { order_no, flag_type });

  getRechargeList = (pos: number, limit: number) =>
    this.get<{ list: PurchaseRecord[] }>('/charge/recharge_list', { pos, limit });

  getSendReceiveGiftTotal = <Kind extends keyof Totals>(kind: Kind) =>
    this.get<Totals[Kind]>(kind === 'send' ? '/users/diamond/send' : '/users/diamond/receive');

  getSendReceiveGiftList = (pos: number, limit: number, kind: keyof Totals) =>
    this.get<{ list: GiftRecord[] }>(kind === 'send' ? '/gifts/usersend' : '/gifts/userreceive', {
      pos,
      limit,
    });

  getPackList = <Kind extends keyof Totals>(pos: number, limit: number, kind: Kind) =>
    this.get<{ list: PacketRecords[Kind][] }>(
      kind === 'send' ? '/clubs/sendpacketlist' : '/clubs/receivepacketlist',
      { pos, limit },
    );
}

export const rechargeApi = new RechargeApi();
