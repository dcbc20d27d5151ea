import { Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { registerView } from '../../components/overlay/views';
import { config, getEnvDesp, getOtherEnv } from '../../core/config';
import type { RuntimeEnv } from '../../core/enums';
import { dialogStyles } from './dialogStyles';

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
    <View style={dialogStyles.card}>
      <Text role="heading" style={dialogStyles.title}>
        当前环境:{getEnvDesp(config.runTimeEnv)}
      </Text>
      {getOtherEnv(config.runTimeEnv).map((env) => (
        <Button key={env} text={getEnvDesp(env) ?? ''} onPress={() => buttonCallback(env)} />
      ))}
      <Button outlined text="取消" onPress={() => buttonCallback('cancel')} />
    </View>
  );
}

registerView('envSwitch', EnvSwitchDialog, { kind: 'pop', modal: true, backdrop: 0.8 });
