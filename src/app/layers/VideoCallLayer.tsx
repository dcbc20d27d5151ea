import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { overlay } from '../../components/overlay/layer';
import { useChange } from '../../components/useChange';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { CallPill } from '../../screens/call/CallPill';
import { VideoCallOverlay } from '../../screens/call/VideoCallOverlay';
import { endOf } from '../../screens/call/whatToShow';

/**
 * Lays the call window above everything that is open when the phone rings. While a dialog or sheet covers the
 * window, the member can hang up with a small button, and a toast says why a call has ended.
 */
export const VideoCallLayer = observer(() => {
  const { videoCallStore: store } = createStores();
  const [window, setWindow] = useState<number>();
  const isCovered = window !== undefined && (store.isGiftWrapVisible || overlay.isCovered(window));
  const { isMaxSize } = store;

  useChange(store, 'isModalVisible', (isUp) => {
    if (!isUp) return setWindow(undefined);
    ui.hideKeyboard();
    eventConfig.emitStopAudioByForeceEvent();
    setWindow(overlay.show(<VideoCallOverlay />));
  });
  useEffect(() => {
    if (window !== undefined) return () => overlay.hide(window);
  }, [window]);
  useEffect(() => {
    if (window !== undefined) overlay.setCovering(window, isMaxSize);
  }, [window, isMaxSize]);

  const end = store.session && endOf(store.session);
  const isUnseen = isCovered || !isMaxSize;
  useEffect(() => {
    if (end && isUnseen) ui.toast(translate(end));
  }, [end, isUnseen]);

  return isCovered && store.openSession ? <CallPill session={store.openSession} /> : null;
});
