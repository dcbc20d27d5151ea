import { clubApi } from '../../../api/clubApi';
import { flagOf, isYes } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { UserUtil } from '../../../services/user/UserUtil';
import { tellClubRefusal } from '../refusals';

function tellPrivate() {
  const text = format(translate('privateClubContent'), { num: UserUtil.getClubOpenPrivateModeVip() });
  return ui.ask(dialogOf('privateClubTitle', { text }, 'onlyConfirm'));
}

/**
 * Turns a club's private mode on or off, which hides the members from outsiders. The owner needs a minimum
 * VIP grade, even if a secretary changes the setting. If the grade is unknown, the service checks it.
 */
export async function setPrivate(clubId: string, on: boolean, ownerVip?: number): Promise<void> {
  if (Number(ownerVip) < UserUtil.getClubOpenPrivateModeVip()) {
    await tellPrivate();
    return;
  }
  const { selfStore, clubInfoStore } = createStores();
  try {
    const { flag_privacy } = await clubApi.updatePrivacyStatus(clubId, flagOf(on));
    const isOn = isYes(flag_privacy);
    clubInfoStore.setPrivacySwitch(clubId, isOn);
    await selfStore.changeClubPrivacy(clubId, flagOf(isOn));
  } catch (failure) {
    tellClubRefusal(failure, {
      'Club Not Found': 'clubOwnerDissolution',
      'Vip Grade Low': tellPrivate,
      'Member no authority': 'onlyOwnerSecretary',
    });
  }
}

/** Sets whether applicants to a club must send a video. */
export async function setVideo(clubId: string, on: boolean): Promise<void> {
  const { selfStore, clubInfoStore } = createStores();
  try {
    const answer = await clubApi.updateFlagSuperClubVideo(clubId, flagOf(on));
    const isOn = isYes(answer.flag_super_club_video);
    clubInfoStore.setVideoApplySwitch(clubId, isOn);
    await selfStore.changeClubNeedVideo(clubId, flagOf(isOn));
  } catch (failure) {
    tellClubRefusal(failure, {
      'Club Not Found': 'clubOwnerDissolution',
      'Club R Ordinary': 'onlyCommonClubrError',
      'U R Not Club Owner': 'youNotOnwerError',
      'Club Banned': 'clubIsFrozen',
    });
  }
}

/** Mutes a club. The switch changes immediately, and back if the service refuses. */
export async function mute(clubId: string, on: boolean): Promise<void> {
  const { selfStore, clubInfoStore } = createStores();
  clubInfoStore.setSwitch(clubId, on);
  try {
    await clubApi.updateClubMemberSetting(clubId, flagOf(on));
    clubInfoStore.setSwitch(clubId, on); // loading the club meanwhile may have restored the old value
    await selfStore.changeClubDisturb(clubId, flagOf(on));
  } catch (failure) {
    clubInfoStore.setSwitch(clubId, !on);
    tellClubRefusal(failure);
  }
}
