import { observer } from 'mobx-react-lite';
import { RemotePicture } from '../../components/RemotePicture';
import { Style, W } from '../../components/theme';
import { config } from '../../core/config';
import { RuntimeEnv } from '../../core/enums';
import { createStores } from '../../core/registry';
import { settings } from '../../core/settings';

const size = 50;

/** Runs along the screen of a staging build while an update loads, so that testers know what they will get. */
export const UpdateMarker = observer(() => {
  const { hotTip } = createStores().homeTabStore;
  if (!hotTip || config.runTimeEnv !== RuntimeEnv.staging) return null;
  const left = (Style.Constants.windowWidth * hotTip.current) / hotTip.total;
  return (
    <RemotePicture
      uri={settings.updateMarker}
      style={{ position: 'absolute', bottom: 150 * W, left, width: size, height: size }}
    />
  );
});
