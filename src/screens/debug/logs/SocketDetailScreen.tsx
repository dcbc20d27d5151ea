import type { PageProps } from '../../../core/ui';
import { LogText } from './LogText';

export default function SocketDetailScreen({ route }: PageProps<'SocketDetailScreen'>) {
  const { detailData = {}, respData } = route?.params ?? {};
  const parts = ['请求:', JSON.stringify(detailData, null, 4)];
  if (respData !== undefined) parts.push('返回:', JSON.stringify(respData, null, 4));
  return <LogText title="socket详细参数" text={parts.join('\n')} />;
}
