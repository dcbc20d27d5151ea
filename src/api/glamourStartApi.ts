import { BaseApi } from './BaseApi';
import type { Id } from './types';

/** The monthly prize for the most admired member. */
export interface GlamourStar {
  id: Id;
  name: string;
  img: string;
  /** "YYYY-MM-DD" */
  reward_time: string;
  preview_time: string;
  Award: { id: string; avatar: string; nickname: string; glamour: number };
}

class GlamourStartApi extends BaseApi {
  getGlamourStartInfo = () => this.get<GlamourStar>('/charismatic_star');
}

export const glamourStartApi = new GlamourStartApi();
