import { clubApi } from '../../api/clubApi';
import { type Flag, flagOf, isYes } from '../../core/enums';
import { observed } from '../../core/observed';
import type { ClubInfo } from '../../models/club';
import { repeatIfChanged } from '../../utils/repeatIfChanged';

/** Clubs whose settings the member has opened. For other clubs, setters do nothing, getters return `null`. */
export class ClubInfoStore {
  myClubs: Record<string, ClubInfo> = {};

  constructor() {
    observed(this, 'put');
  }

  private put(club: ClubInfo): void {
    this.myClubs = { ...this.myClubs, [club.id]: club };
  }

  private change(clubId: string, fields: Partial<ClubInfo>): void {
    const club = this.getClubInfo(clubId);
    if (club) this.put({ ...club, ...fields });
  }

  private isOn(clubId: string, flag: 'flag_disturb' | 'flag_privacy' | 'flag_super_club_video') {
    const club = this.getClubInfo(clubId);
    return club && isYes(club[flag]);
  }

  /** Loads a club's settings. Rejects when the request does; what is known of the club then stays. */
  async getClubInfoWithApi(clubId: string): Promise<void> {
    const club = await repeatIfChanged(
      () => clubApi.getClubInfo(clubId),
      () => [this.myClubs[clubId]],
    );
    this.put({ ...club, id: clubId });
  }

  getClubInfo = (clubId: string): ClubInfo | null => this.myClubs[clubId] ?? null;

  getClubName = (clubId: string) => this.getClubInfo(clubId)?.name ?? null;
  setClubName = (clubId: string, name: string) => this.change(clubId, { name });

  getClubSendTime = (clubId: string) => this.getClubInfo(clubId)?.send_time ?? null;
  setClubSendTime = (clubId: string, id: number, time: string) =>
    this.change(clubId, { send_time: { id, time } });

  getClubMoney = (clubId: string) => this.getClubInfo(clubId)?.packet_money ?? null;
  setClubMoney = (clubId: string, packet_money: number) => this.change(clubId, { packet_money });

  getClubNotice = (clubId: string) => this.getClubInfo(clubId)?.notice ?? null;
  setClubNotice = (clubId: string, notice: string) => this.change(clubId, { notice });

  /** The owner reads what the daily red packets cost for so many members. */
  setMemberNum(clubId: string, member_num: number): void {
    if (this.getClubInfo(clubId)?.member_num !== member_num) this.change(clubId, { member_num });
  }

  /** Whether a club's messages come without a sound. */
  getSwitch = (clubId: string) => this.isOn(clubId, 'flag_disturb');
  setSwitch = (clubId: string, on: boolean) => this.change(clubId, { flag_disturb: flagOf(on) });

  getPrivacySwitch = (clubId: string) => this.isOn(clubId, 'flag_privacy');
  setPrivacySwitch = (clubId: string, on: boolean) => this.change(clubId, { flag_privacy: flagOf(on) });

  /** Whether people who apply to a club must send a video. */
  getVideoApplySwitch = (clubId: string) => this.isOn(clubId, 'flag_super_club_video');
  setVideoApplySwitch = (clubId: string, on: boolean | Flag) =>
    this.change(clubId, { flag_super_club_video: flagOf(isYes(on)) });
}
