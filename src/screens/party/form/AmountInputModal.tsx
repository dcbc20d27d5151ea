import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Picture } from '../../../components/Picture';
import { colors, Style, W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

interface Props {
  /** Why the amount doesn't do. */
  check: (text: string) => string | undefined;
  onAmount: (text: string) => void;
}

/** Any amount of roses. */
export const AmountInputModal = observer(({ check, onAmount }: Props) => {
  const [text, setText] = useState('');
  const [error, setError] = useState<string>();
  const confirm = () => {
    ui.hideKeyboard();
    const wrong = check(text);
    if (wrong) setError(wrong);
    else onAmount(text);
  };
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {translate('selectAmountNew')}
      </Text>
      <Text role="alert" style={styles.error}>
        {error}
      </Text>
      <View style={styles.line}>
        <TextInput
          autoFocus
          inputMode="numeric"
          returnKeyType="done"
          maxLength={10}
          aria-label={translate('selectAmountNew')}
          placeholder="0"
          placeholderTextColor={colors.greyLight}
          value={text}
          onChangeText={(typed) => {
            if (typed.includes('.')) return;
            setText(typed);
            setError(undefined);
          }}
          style={[styles.field, error !== undefined && styles.wrong]}
        />
        <Picture name="rose" height={24 * W} />
      </View>
      <Button
        text={translate('sure')}
        disabled={error !== undefined || text === ''}
        onPress={confirm}
        style={styles.button}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: Style.Constants.windowWidth - 48 * W,
    padding: 22 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.white,
  },
  title: { fontSize: 18 * W, fontWeight: '700', textAlign: 'center', color: colors.ink },
  error: { minHeight: 20 * W, marginTop: 8 * W, fontSize: 13 * W, textAlign: 'center', color: colors.danger },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 4 * W,
    marginHorizontal: 36 * W,
    borderBottomWidth: 1,
    borderBottomColor: colors.gold,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: 48 * W,
    fontSize: 24 * W,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.ink,
    outlineStyle: 'none' as 'solid',
  },
  wrong: { color: colors.danger },
  button: { marginTop: 26 * W },
});
