import { autorun, reaction, untracked } from 'mobx';
import { rememberLogin } from '../../api/sameLogin';
import { hasTicker } from '../../components/screen/ticker';
import { Flag } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { resetMemberState } from '../../core/resetAtSignOut';
import { ui } from '../../core/ui';
import { VideoCallCloseType } from '../../models/call/enums';
import { device } from '../../platform/device';
import { push } from '../../platform/push';
import { recordCall } from '../../services/call/recordCall';
import { chatBaseService } from '../../services/chat/chatBaseService';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';
import { fileTaskService } from '../../services/fileTask/fileTaskService';
import { introduceService } from '../../services/invite/introduceService';
import { dialogOf } from '../../services/overlay/dialogOf';
import { updateGeoLocation } from '../../services/place/geoLocation';
import { reddotCacheManager } from '../../services/reddot/reddotCacheManager';
import { hyphenateService } from '../../services/support/hyphenateService';
import { worldChatService } from '../../services/world/worldChatService';
import { retryWithBackoff } from '../../utils/retryWithBackoff';
import { sharedRun } from '../../utils/sharedRun';

/**
 * Makes stores react to one another when a member signs in, while she is signed in and when she signs out.
 * Called once, when the app starts.
 */
export function installSessionReactions(): void {
  const { appStore, selfStore } = createStores();
  const isInApp = () => appStore.rootRoute === 'App';

  reaction(
    () => selfStore.token,
    (token) => {
      if (token) {
        selfStore.lastLogout = undefined;
        return;
      }
      createStores().videoCallStore.closeVideoCall(VideoCallCloseType.Hangup, Flag.yes, 0);
      resetMemberState();
      push.clearAll();
    },
  );

  reaction(
    () => selfStore.userInfo,
    (user) => {
      hyphenateService.setup(user?.id ?? appStore.mobileInfo.id);
      if (!user) ui.closeAll();
      else endGuestTrial().catch(() => {}); // tried again on the next connection
    },
  );

  reaction(
    () => appStore.route,
    (route) => {
      const { homeTabStore, worldChatStore } = createStores();
      // After each change of tab, Home shows its feed again and not the profile beside it. The return to Home
      // counts, too: a swipe to the profile may have ended after the member had left Home.
      if (appStore.mainTabRoute !== appStore.previousMainTabRoute) homeTabStore.setOutIndex(0);
      worldChatStore.setIsShowBubble(isInApp() && hasTicker(route?.current ?? ''));
    },
  );
  reaction(
    () => appStore.isSocketConnect,
    (connected) => {
      if (!connected) return;
      endGuestTrial().catch(() => {}); // tried again on the next connection
      fileTaskService.startTask();
      chatBaseService.resendUnanswered().catch(() => {}); // the next connection sends the messages again
      worldChatService.updatedMsg();
      worldChatService.fetchWorldChat().catch(() => {}); // the next connection fetches again
    },
  );

  reaction(
    () => {
      const user = selfStore.userInfo;
      const guest = user?.flag_tourist_new === Flag.yes && user.flag_tourist_expire !== Flag.yes;
      return appStore.isSocketConnect && (selfStore.isApproved() || guest);
    },
    (ready) => {
      if (!ready) return;
      introduceService.askAgain().catch(() => {}); // the next connection asks again who invited the member
      reddotCacheManager.apiSync().catch(() => {});
      appStore.refreshBackendConfig().catch(() => {});
    },
  );

  // Makes the stored club chats match the member's lists of clubs. If that fails, the next change of a list
  // tries again.
  reaction(
    () => selfStore.createClubList,
    (clubs) =>
      void createStores()
        .clubChatStore.initMyClubChatHistory([...clubs])
        .catch(() => {}),
  );
  reaction(
    () => selfStore.joinClubList,
    (clubs) =>
      void createStores()
        .clubChatStore.initJoinClubChatHistory([...clubs])
        .catch(() => {}),
  );

  // Shows a club's new name in its chat and on the Club tab before the lists have been loaded again.
  reaction(
    () => eventConfig.clubChangeEvent,
    (event) => {
      if (event?.club.name) selfStore.changeClubName(String(event.club.id), event.club.name);
    },
  );

  autorun(() => {
    const { registrationId, appState } = appStore;
    if (selfStore.token && registrationId && appState)
      untracked(() => selfStore.updateRegistrationID(registrationId));
  });

  reaction(
    () => Boolean(selfStore.token) && appStore.authLocation && device.facts().platform === 'ios',
    (allowed) => {
      if (allowed) updateGeoLocation(false);
    },
  );

  reaction(() => eventConfig.videoCallCloseEvent, recordCall);
}

/**
 * When a guest's trial is over, opens the page for her state of registration and explains why. Resolves only
 * when she has closed the explanation: further calls wait until then, and find nothing to do.
 */
const endGuestTrial = sharedRun(async () => {
  const { appStore, selfStore } = createStores();
  const { flag_tourist_new: isGuest, flag_tourist_expire: isOver } = selfStore.userInfo ?? {};
  if (appStore.rootRoute !== 'App' || isGuest !== Flag.yes || isOver !== Flag.yes) return;
  const { token } = selfStore;
  const assertSameLogin = rememberLogin();
  await retryWithBackoff(
    () => selfStore.updateRegisterInfoWithApi(),
    () => selfStore.token === token,
  );
  assertSameLogin();
  await PageChooseUtils.choosePageByCheckStatus();
  assertSameLogin();
  if (!selfStore.isApproved())
    await ui.ask(dialogOf('touristExpiredTopTitle', 'touristExpiredBottomTitle', 'iKnow'));
});
