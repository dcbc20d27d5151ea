import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Field } from '../../../components/form/Field';
import { colors, Style, W } from '../../../components/theme';
import { useUser } from '../../../components/user/useUser';
import { translate } from '../../../i18n/translate';
import { randomId } from '../../../platform/digest';
import { isSelf } from './answers';

interface Props {
  userId: string;
  dismissCallback: () => void;
  /** The button rests until this has settled. The same text always comes with the same id. */
  callback: (text: string, id: string) => Promise<void>;
}

/** A line for one member. */
export const ClubMsgReplyDialog = observer(({ userId, dismissCallback, callback }: Props) => {
  const [text, setText] = useState('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: each text has an id of its own
  const id = useMemo(randomId, [text]);
  const [isSending, setSending] = useState(false);
  const user = useUser({ id: userId });
  return (
    <View style={styles.card}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {`${translate('reply')} `}
        <Text style={styles.name}>{isSelf(userId) ? translate('yourself') : user?.nickname}</Text>
      </Text>
      <Field
        autoFocus
        placeholder={translate('pleaseInput')}
        value={text}
        onChangeText={setText}
        style={styles.field}
      />
      <View style={styles.buttons}>
        <Button outlined text={translate('cancel')} onPress={dismissCallback} style={styles.button} />
        <Button
          text={translate(isSending ? 'sending' : 'send')}
          disabled={isSending || !text.trim()}
          onPress={() => {
            setSending(true);
            callback(text, id).finally(() => setSending(false));
          }}
          style={styles.button}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: Style.Constants.windowWidth - 46 * W,
    padding: 20 * W,
    rowGap: 18 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.page,
  },
  title: { fontSize: 17 * W, textAlign: 'center', color: colors.words },
  name: { fontWeight: '700', color: colors.goldInk },
  field: { height: 44 * W, fontSize: 15 * W, borderBottomWidth: 1, borderBottomColor: colors.gold },
  buttons: { flexDirection: 'row', columnGap: 14 * W },
  button: { flex: 1 },
});
