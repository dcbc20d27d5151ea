import { observer } from 'mobx-react-lite';
import { debugRecorder } from '../../../core/debugRecorder';
import { ui } from '../../../core/ui';
import { LogLine, LogList } from './LogList';
import { noRecords } from './noRecords';

const types = { 0: '发送', 1: '接受', 2: '发送时无网络', 3: '发送后接受到消息' };

export default observer(function SocketHistoryScreen() {
  return (
    <LogList
      title="socket请求列表"
      records={debugRecorder.socketHistory}
      onClear={() => debugRecorder.clearSocketData()}
      onOpen={({ data, resp }) => ui.open('SocketDetailScreen', { detailData: data, respData: resp })}
      empty={noRecords()}
    >
      {({ event, data, type, resp, time }) => (
        <>
          <LogLine text={`事件名称：${event}`} />
          <LogLine text={`事件参数：${JSON.stringify(data) ?? ''}`} />
          {type === '3' && <LogLine text={`返回参数：${JSON.stringify(resp) ?? ''}`} />}
          <LogLine red text={`类型：${types[type] ?? '未知'}`} />
          <LogLine red text={`时间：${time}`} />
        </>
      )}
    </LogList>
  );
});
