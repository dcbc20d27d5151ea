import { observer } from 'mobx-react-lite';
import { debugRecorder } from '../../../core/debugRecorder';
import { ui } from '../../../core/ui';
import { LogLine, LogList } from './LogList';

export default observer(function PushHistoryScreen() {
  return (
    <LogList
      title="推送日志"
      records={debugRecorder.pushHistory}
      onClear={() => debugRecorder.clearPushData()}
      onOpen={(detailData) => ui.open('PushDetailScreen', { detailData })}
    >
      {({ data, desc, time }) => (
        <>
          <LogLine text={`推送数据：${JSON.stringify(data) ?? ''}`} />
          <LogLine text={`类型描述：${JSON.stringify(desc)}`} />
          <LogLine text={`推送时间：${JSON.stringify(time)}`} />
        </>
      )}
    </LogList>
  );
});
