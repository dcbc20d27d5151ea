import { observer } from 'mobx-react-lite';
import { RemotePicture } from '../../components/RemotePicture';
import { Style, W } from '../../components/theme';
import { buildSettings } from '../../core/buildSettings';
import { config } from '../../core/config';
import { RuntimeEnv } from '../../core/enums';
import { createStores } from '../../core/registry';

const size = 50;

/** A progress bar for testers: in staging builds, shows that an update is being loaded. */
export const UpdateMarker = observer(() => {
  const { hotTip } = createStores().homeTabStore;
  if (!hotTip || config.runTimeEnv !== RuntimeEnv.staging) return null;
  const left = (Style.Constants.windowWidth * hotTip.current) / hotTip.total;
  return (
    <RemotePicture
      uri={buildSettings.updateMarker}
      style={{ position: 'absolute', bottom: 150 * W, left, width: size, height: size }}
    />
  );
});
