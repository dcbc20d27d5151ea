import { useRef } from 'react';
import { View } from 'react-native';
import { Button } from '../../../components/Button';
import { TouristAuthType } from '../../../core/enums';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ActionSheetUtil } from '../../../services/overlay/ActionSheetUtil';
import { ConfirmUtil } from '../../../services/overlay/ConfirmUtil';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { Row, Sample } from './parts';
import { dialog } from './samples';

const shows: Record<string, () => unknown> = {
  'Toast, failure': () => OverlayUtil.showToast(),
  'Toast, success': () => ui.toast(translate('PaymentSuccess'), 'success'),
  'White dialog': () => ui.ask({ ...dialog(), type: 2 }),
  'Dark dialog': () => ui.ask({ ...dialog(), type: 2, look: 'dark' }),
  'Modal dialog': () => ui.ask({ ...dialog(), type: 2, modal: true }),
  'Guest prompt': () => ConfirmUtil.showTouristAuthConfirm(TouristAuthType.Common),
  'Action sheet': () =>
    ActionSheetUtil.showActionSheet({ options: [translate('savePhoto'), translate('report')] }),
  'Success card': () => OverlayUtil.showPaySuccess(translate('PaymentSuccess'), true),
  'Success line': () => OverlayUtil.showTipSuccess(translate('PaymentSuccess')),
  'Loading box, for 2 s': () => {
    OverlayUtil.showLoading();
    setTimeout(OverlayUtil.hideLoading, 2000);
  },
};

function Anchored({ name, direction }: { name: string; direction: 'up' | 'down' }) {
  const anchor = useRef<View>(null);
  const show = () =>
    OverlayUtil.showTextPopover(anchor.current, translate('secretaryTaskContent'), direction);
  return (
    <View ref={anchor}>
      <Button text={name} outlined onPress={show} />
    </View>
  );
}

export const Overlays = () => (
  <>
    <Sample name="Above the screens">
      <Row>
        {Object.entries(shows).map(([name, show]) => (
          <Button key={name} text={name} onPress={show} />
        ))}
      </Row>
    </Sample>
    <Sample name="Popovers">
      <Row>
        <Anchored name="Above" direction="up" />
        <Anchored name="Below" direction="down" />
        <Anchored name="At the edge of the window" direction="up" />
      </Row>
    </Sample>
  </>
);
