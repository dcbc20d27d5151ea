import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../../components/Button';
import { CountedField } from '../../components/form/CountedField';
import { Field, growing } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { lineBelow, W } from '../../components/theme';
import { type PageProps, ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { textField } from '../../platform/textField';
import { confirmDiscard } from '../../services/overlay/leaving';
import { withoutAccents } from '../../utils/text/typed';
import { hasOnlyLetters } from './fields';

/** The editor of a text field of the profile. */
export default observer(function EditInfoScreen({ route, answer }: PageProps<'EditInfoScreen'>) {
  const { title, value, kind } = route.params;
  const [text, setText] = useState(value);
  const most = inChinese() ? 50 : 200;
  const isWord = kind === 'letters';

  /**
   * Rejects changes that add characters which aren't allowed, but not deletions in old texts that contain
   * some. Letters with accents become plain ones.
   */
  const write = (next: string, isComposing: boolean) => {
    const plain = withoutAccents(next);
    if (!isWord || isComposing) setText(next);
    else if (hasOnlyLetters(plain)) setText(plain);
    else if (next.length < text.length) setText(next);
  };
  const done = () => {
    const written = text.trim();
    if (written.length > most) return ui.toast(translate('editTextErrorTip'));
    answer(written);
  };
  const question = text !== value && !isWord && confirmDiscard;
  if (kind === 'counted')
    return (
      <Screen form={{}} question={question}>
        <Heading text={title} />
        <CountedField
          autoFocus
          aria-label={title}
          value={text}
          onChangeText={setText}
          maxLength={most}
          count={`${text.length}/${most}`}
        />
        <Button text={translate('save')} disabled={!text.trim()} onPress={done} style={styles.button} />
      </Screen>
    );
  return (
    <Screen right={{ text: translate('finished'), onPress: done, gold: true }} form={{}} question={question}>
      <Heading text={title} />
      <Field
        autoFocus
        multiline
        aria-label={title}
        value={text}
        onChange={({ nativeEvent }) => write(nativeEvent.text, textField.isComposing(nativeEvent))}
        style={styles.field}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  field: {
    ...growing,
    ...lineBelow,
    minHeight: 56 * W,
    marginHorizontal: 16 * W,
    fontSize: 17 * W,
    lineHeight: 25 * W,
  },
  button: { margin: 16 * W },
});
