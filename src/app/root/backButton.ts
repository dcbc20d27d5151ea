import { eventConfig } from '../../core/eventConfig';
import { mainTabs } from '../../core/navigation';
import { createStores } from '../../core/registry';
import type { PageName } from '../../core/ui';
import { backButton } from '../../platform/backButton';
import { AudioRecordingType } from '../../stores/render/RenderStore';
import { navigation } from '../navigation/Navigator';

/** Pages of registration that show a way back; the others are steps that stay. */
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

/** True when the press ends here. */
function swallowsBack(): boolean {
  const { appStore, videoCallStore, renderStore, worldChatStore } = createStores();
  const current = appStore.route?.current ?? '';
  if (appStore.rootRoute === 'Register') return !(leavable as string[]).includes(current);
  if (appStore.rootRoute !== 'App') return false;
  if (videoCallStore.isModalVisible)
    return videoCallStore.isMaxSize || (mainTabs as readonly string[]).includes(current);
  if (renderStore.chatRecordAudioType !== AudioRecordingType.NoRecord) return true;
  worldChatStore.setIsShowBubble(false); // the next page decides about the ticker again
  return false;
}

/** Asked after the listeners of pages and dialogs, and before the navigator's own, which would always go back. */
export function installBackButton(isFirstPage: () => boolean): void {
  backButton.listen(() => {
    if (isFirstPage()) eventConfig.clearApiEvent();
    if (swallowsBack()) return true;
    if (!navigation.isReady() || !navigation.canGoBack()) return false;
    navigation.goBack();
    return true;
  });
}
