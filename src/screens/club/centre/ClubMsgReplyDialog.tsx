import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '../../../components/dialog/Card';
import { Field } from '../../../components/form/Field';
import { colors, W } from '../../../components/theme';
import { useUser } from '../../../components/user/useUser';
import { translate } from '../../../i18n/translate';
import { longestText } from '../../../models/chat/written';
import { isMe } from '../../../services/user/isMe';
import type { Draft } from '../../../stores/chat/Draft';

interface Props {
  draft: Draft;
  userId: string;
  dismissCallback: () => void;
  /** Sends the reply. Button and field are disabled until the promise settles. */
  callback: (text: string) => Promise<void>;
}

/** The dialog in which a reply to one member is written. */
export const ClubMsgReplyDialog = observer(({ draft, userId, dismissCallback, callback }: Props) => {
  const { text } = draft;
  const [isSending, setSending] = useState(false);
  const user = useUser({ id: userId });
  return (
    <Card
      title={[
        { text: `${translate('reply')} ` },
        { text: isMe(userId) ? translate('yourself') : (user?.nickname ?? ''), gold: true },
      ]}
      buttons={[
        { text: translate('cancel'), outlined: true, onPress: dismissCallback },
        {
          text: translate(isSending ? 'sending' : 'send'),
          disabled: isSending || !text.trim(),
          onPress() {
            setSending(true);
            callback(text).finally(() => setSending(false));
          },
        },
      ]}
    >
      <Field
        autoFocus
        placeholder={translate('pleaseInput')}
        editable={!isSending}
        maxLength={longestText}
        value={text}
        onChangeText={(next) => draft.type(next)}
        style={styles.field}
      />
    </Card>
  );
});

const styles = StyleSheet.create({
  field: { height: 44 * W, fontSize: 15 * W, borderBottomWidth: 1, borderBottomColor: colors.gold },
});
