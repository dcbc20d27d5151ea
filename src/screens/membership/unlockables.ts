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

/** What a higher grade opens. At 0 it is open to everybody, and no privilege. */
export const getMoreFunctionData = () =>
  rows.map(([icon, level, text]) => ({ icon, level: level(), text })).filter(({ level }) => level > 0);
