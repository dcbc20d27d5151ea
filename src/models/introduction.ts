/** Somebody says that he brought the member here. */
export interface IntroduceRequest {
  introduce_id: string | number;
  introducer: { nickname: string; vip: number; avatar: string };
}
