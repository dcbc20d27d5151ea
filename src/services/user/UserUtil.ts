import { createStores } from '../../core/registry';
import type { Amount } from '../../models/backendConfig';

/** Reads a grade from the configuration, where 0 is a value, too. `otherwise` counts until it is loaded. */
const grade = (key: Amount, otherwise: number) => (): number => UserUtil.getVipLevelByConfig(key, otherwise);

/** The VIP grades from which the app's features are open to a member. */
export const UserUtil = {
  getVipLevelByConfig: (key: Amount, otherwise: number): number =>
    createStores().appStore.backendConfig?.[key] ?? otherwise,

  getLaunchGameVip: grade('launch_game_vip_restrict', 6),
  getLaunchQuestionnaireVip: grade('launch_questionnaire_vip_restrict', 6),
  getUserInvisibleVip: grade('user_invisible_vip_restrict', 20),
  getPartyAnonymousVip: grade('party_anonymous_vip', 25),
  getHideUserAddressVip: grade('hide_user_address_vip', 30),
  getVideoCallVip: () => 14,
  getUpgradeSuperClubVip: grade('upgrade_super_club_vip', 100),
  getClubOpenPrivateModeVip: grade('club_open_private_mode_vip', 50),
  getVipBubbleVip: grade('vip_bubble_vip', 200),

  getUserAddressIsHide: (user?: { flag_address?: number }): boolean => user?.flag_address === -1,
};
