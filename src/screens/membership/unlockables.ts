import type { PictureName } from '../../components/Picture';
import type { TextKey } from '../../i18n/keys';
import { UserUtil } from '../../services/user/UserUtil';

const rows: [icon: PictureName, level: () => number, text: TextKey][] = [
  ['privilegeTruthOrDare', UserUtil.getLaunchGameVip, 'customizableTruthOrDare'],
  ['privilegeWorldGame', UserUtil.getLaunchQuestionnaireVip, 'customizableMatchmakerQuestions'],
  ['privilegeVideoCall', UserUtil.getVideoCallVip, 'Private1-on-1'],
  ['privilegeHideSelf', UserUtil.getUserInvisibleVip, 'Enable/disableAppearOffline'],
  ['privilegePartyAnonymou', UserUtil.getPartyAnonymousVip, 'partyAnonymousVipDesc'],
  ['privilegeHideAddress', UserUtil.getHideUserAddressVip, 'hideUserAddressVipDesc'],
  ['privteModeIcon', UserUtil.getClubOpenPrivateModeVip, 'clubOpenPrivateMode'],
  ['updateSuperClub', UserUtil.getUpgradeSuperClubVip, 'upgradeSuperClub'],
  ['privilegeVipBubble', UserUtil.getVipBubbleVip, 'vipPrivilegeDesc'],
];

/** Returns the features that need a VIP grade. Features with level 0 are open to everybody, and left out. */
export const getMoreFunctionData = () =>
  rows.map(([icon, level, text]) => ({ icon, level: level(), text })).filter(({ level }) => level > 0);
