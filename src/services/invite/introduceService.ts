import type { Id } from '../../api/types';
import { ui } from '../../core/ui';

export interface IntroduceRequest {
  introduce_id: Id;
  introducer: { nickname: string; vip: number; avatar: string };
}

declare module '../../core/ui' {
  interface Views {
    introduction: IntroduceRequest;
  }
}

/** Somebody says that he brought the member here. Each request is asked about once at a time, above everything. */
class IntroduceService {
  private readonly introduces = new Set<string>();

  showIntroduceOverlay(request: IntroduceRequest): void {
    const id = String(request.introduce_id);
    if (this.introduces.has(id)) return;
    this.introduces.add(id);
    ui.show('introduction', request).then(() => this.introduces.delete(id));
  }
}

export const introduceService = new IntroduceService();
