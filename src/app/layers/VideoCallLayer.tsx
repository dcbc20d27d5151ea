import { reaction } from 'mobx';
import { useEffect } from 'react';
import { overlay } from '../../components/overlay/layer';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { leaving, VideoCallOverlay } from '../../screens/call/VideoCallOverlay';

/**
 * Lays the call window above everything that is open when the phone rings. What opens during the call, such as a
 * question or a sheet, lies above the window.
 */
export function VideoCallLayer() {
  useEffect(() => {
    const { videoCallStore } = createStores();
    let shown: number | undefined;
    let timer: ReturnType<typeof setTimeout>;
    const hide = () => {
      clearTimeout(timer);
      if (shown !== undefined) overlay.hide(shown);
      shown = undefined;
    };
    return reaction(
      () => videoCallStore.isTranlateWrapVisible,
      (visible) => {
        if (!visible) {
          timer = setTimeout(hide, leaving);
          return;
        }
        hide();
        ui.hideKeyboard();
        eventConfig.emitStopAudioByForeceEvent();
        shown = overlay.show(<VideoCallOverlay />);
      },
    );
  }, []);
  return null;
}
