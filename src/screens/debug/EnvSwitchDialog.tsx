import { Button } from '../../components/Button';
import { Card } from '../../components/dialog/Card';
import { registerView } from '../../components/overlay/views';
import { config, getEnvDesp, getOtherEnv } from '../../core/config';
import type { RuntimeEnv } from '../../core/enums';

interface Props {
  buttonCallback: (choice: RuntimeEnv | 'cancel') => void;
}

declare module '../../core/ui' {
  interface Views {
    envSwitch: Props;
  }
}

function EnvSwitchDialog({ buttonCallback }: Props) {
  return (
    <Card title={`当前环境:${getEnvDesp(config.runTimeEnv)}`}>
      {getOtherEnv(config.runTimeEnv).map((env) => (
        <Button key={env} text={getEnvDesp(env) ?? ''} onPress={() => buttonCallback(env)} />
      ))}
      <Button outlined text="取消" onPress={() => buttonCallback('cancel')} />
    </Card>
  );
}

registerView('envSwitch', EnvSwitchDialog, { kind: 'pop', modal: true, backdrop: 0.8 });
