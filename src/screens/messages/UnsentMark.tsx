import { StyleSheet, Text } from 'react-native';
import { Delayed } from '../../components/Delayed';
import { colors } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { ChatStatus } from '../../models/chat/enums';
import type { PrivateChatHistory } from '../../models/chat/PrivateChatHistory';
import type { ClubChatHistory } from '../../models/club';

export type Conversation = Pick<PrivateChatHistory | ClubChatHistory, 'unsent' | 'lastChat'>;

/**
 * Returns the label of a conversation with a failed message: "Not sent" if it is the last one, otherwise a
 * text that says that an older message failed.
 */
export const unsentLabel = ({ unsent, lastChat }: Conversation): string | undefined =>
  unsent === ChatStatus.Fail
    ? translate(lastChat?.status === ChatStatus.Fail ? 'notSent' : 'unsentMessage')
    : undefined;

/** The mark before the last message's text: a message of the conversation failed or is still being sent. */
export function UnsentMark({ item }: { item: Conversation }) {
  const failure = unsentLabel(item);
  if (failure) return <Text style={styles.failed}>{`[${failure}] `}</Text>;
  if (item.lastChat?.status !== ChatStatus.Loading) return null;
  return (
    <Delayed by={1000}>
      <Text>{`[${translate('sending')}] `}</Text>
    </Delayed>
  );
}

const styles = StyleSheet.create({ failed: { color: colors.danger } });
