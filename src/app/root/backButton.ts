import { eventConfig } from '../../core/eventConfig';
import { monotonicNow } from '../../core/monotonicNow';
import { mainTabs } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { type PageName, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { backButton } from '../../platform/backButton';
import { AudioRecordingType } from '../../stores/render/RenderStore';
import { navigation } from '../navigation/Navigator';

/** Registration pages that the back key may leave. */
const leavable: PageName[] = [
  'RegisterHomePage',
  'RegisterAlbumScreen',
  'RegisterAlbumPreview',
  'RegisterMediaPreview',
  'RegisterVideoPreviewProgress',
  'EditPetScreen',
  'EditSportScreen',
  'VipCodeScreen',
];

/**
 * Registration steps that ignore the back key: leaving them would lose what was chosen, filmed or filled in.
 */
const keeping: PageName[] = ['ChoosePicScreen', 'CommitPhotoScreen', 'PerfectInformationScreen'];

const doublePress = 2000;
let lastPress = Number.NEGATIVE_INFINITY;

/**
 * Handles the back key on a step of registration without a page to go back to: the first press warns, a
 * second one closes the app.
 */
function pressOnStep(step: PageName): void {
  if (keeping.includes(step)) return;
  const now = monotonicNow();
  if (now - lastPress < doublePress) backButton.closeApp();
  else ui.toast(translate('ExitApplication'));
  lastPress = now;
}

/** Handles presses of the back key that must not close a page, and returns true for them. */
function swallowsBack(): boolean {
  const { appStore, videoCallStore, renderStore, worldChatStore } = createStores();
  const current = (appStore.route?.current ?? '') as PageName;
  if (appStore.rootRoute === 'Register') {
    if (leavable.includes(current)) return false;
    pressOnStep(current);
    return true;
  }
  if (appStore.rootRoute !== 'App') return false;
  // During a call in the small window, Back must not close the app. The large window handles Back itself.
  if (videoCallStore.isModalVisible) return (mainTabs as readonly string[]).includes(current);
  if (renderStore.chatRecordAudioType !== AudioRecordingType.NoRecord) return true;
  worldChatStore.setIsShowBubble(false); // hides the ticker; the next page may show it again
  return false;
}

/**
 * Adds the app's own listener for the back key. It is called after the listeners of pages and dialogs, and
 * before the navigator's, which would always go back.
 */
export function installBackButton(isFirstPage: () => boolean): void {
  backButton.listen(() => {
    if (isFirstPage()) eventConfig.clearApiEvent();
    if (swallowsBack()) return true;
    if (!navigation.isReady() || !navigation.canGoBack()) return false;
    navigation.goBack();
    return true;
  });
}
