import { LogText } from './LogText';

interface Props {
  route?: { params?: { detailData?: unknown; respData?: unknown } };
}

export default function SocketDetailScreen({ route }: Props) {
  const { detailData = {}, respData } = route?.params ?? {};
  const parts = ['请求:', JSON.stringify(detailData, null, 4)];
  if (respData !== undefined) parts.push('返回:', JSON.stringify(respData, null, 4));
  return <LogText title="socket详细参数" text={parts.join('\n')} />;
}
