import { StyleSheet, Text } from 'react-native';
import { Later } from '../../components/Later';
import { colors } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { ChatStatus } from '../../models/chat/enums';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';

/** Before a conversation's last line: something in it has not reached the others. */
export function UnsentMark({ status }: { status: PrivateChatHistory['unsent'] }) {
  if (status === ChatStatus.Fail) return <Text style={styles.failed}>{`[${translate('notSent')}] `}</Text>;
  if (status !== ChatStatus.Loading) return null;
  return (
    <Later by={1000}>
      <Text>{`[${translate('sending')}] `}</Text>
    </Later>
  );
}

const styles = StyleSheet.create({ failed: { color: colors.danger } });
