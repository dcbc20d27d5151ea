import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { VideoCallFailType } from '../../models/call/enums';
import { Gender } from '../../models/user';
import { permissions } from '../../platform/permissions';
import type { PermissionName } from '../../platform/permissions/types';
import { checkFriend } from '../../utils/friendList';

/** `flag` is true when the member needs to hear nothing more. */
export type VideoCallRequestResult = { flag: true } | { flag: false; type: VideoCallFailType };

/** From which grade on somebody may call. */
const grades: Partial<Record<Gender, number>> = { [Gender.woman]: 2, [Gender.man]: 14 };

const refused = async (name: PermissionName) => (await permissions.request(name)) === 'refused';

export const videoCallService = {
  isVipMatch(): boolean {
    const { gender, vip } = createStores().selfStore.userInfo ?? {};
    const grade = grades[gender as Gender];
    return grade !== undefined && Number(vip) >= grade;
  },

  isSelfBusy: (): boolean => createStores().videoCallStore.isModalVisible,

  async request(userId: string): Promise<VideoCallRequestResult> {
    const fail = (type: VideoCallFailType) => ({ flag: false, type }) as const;
    if (!this.isVipMatch()) return fail(VideoCallFailType.Vip);
    if (this.isSelfBusy()) return fail(VideoCallFailType.SelfBusy);
    if (!checkFriend(userId)) return fail(VideoCallFailType.NotFriend);
    if (await refused('microphone')) return fail(VideoCallFailType.NotMicGranted);
    if (await refused('camera')) return fail(VideoCallFailType.NotCameroGranted);
    ui.toast(translate('videoCallNotAvailable')); // nothing carries a call yet
    return { flag: true };
  },
};
