import { observer } from 'mobx-react-lite';
import { debugRecorder } from '../../../core/debugRecorder';
import { LiveLog } from './LogText';

export default observer(function UpdateDetailScreen() {
  return (
    <LiveLog
      title="更新详细情况"
      lines={debugRecorder.updateProcess}
      onClear={() => debugRecorder.clearUpdateData()}
    />
  );
});
