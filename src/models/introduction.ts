/** Another member claims to have introduced the signed-in member, who confirms or denies it. */
export interface IntroduceRequest {
  introduce_id: string | number;
  introducer: { nickname: string; vip: number; avatar: string };
}
