import { observer } from 'mobx-react-lite';
import { debugRecorder } from '../../../core/debugRecorder';
import { LiveLog } from './LogText';

export default observer(function SocketConnDetailScreen() {
  return (
    <LiveLog
      title="socket连接情况"
      lines={debugRecorder.socketConnHistory}
      onClear={() => debugRecorder.clearSocketConnData()}
    />
  );
});
