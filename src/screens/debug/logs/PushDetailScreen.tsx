import type { PushRecord } from '../../../core/debugRecorder';
import { LogText } from './LogText';

export default function PushDetailScreen({ route }: { route?: { params?: { detailData?: PushRecord } } }) {
  return <LogText title="详细埋点日志" text={JSON.stringify(route?.params?.detailData ?? {}, null, 4)} />;
}
