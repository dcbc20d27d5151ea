import type { PageProps } from '../../../core/ui';
import { LogText } from './LogText';

export default function PushDetailScreen({ route }: PageProps<'PushDetailScreen'>) {
  return <LogText title="详细埋点日志" text={JSON.stringify(route?.params?.detailData ?? {}, null, 4)} />;
}
