import { observer } from 'mobx-react-lite';
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { Field } from '../../../components/form/Field';
import { colors } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { longestText } from '../../../models/chat/written';
import { textField } from '../../../platform/textField';
import type { Draft } from '../../../stores/chat/Draft';

interface Props {
  draft: Draft;
  onAt?: () => void;
  onFocus: () => void;
  onSend: () => void;
  placeholder?: string;
  maxLength?: number;
  ref: Ref<TextInput>;
}

/** The text field of a draft. It is a component of its own so that typing renders nothing else again. */
export const DraftField = observer(function DraftField(props: Props) {
  const { draft, onAt, onFocus, onSend, placeholder, maxLength = longestText, ref } = props;
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => input.current!);

  /**
   * Moves the cursor to its place in the draft. Only called for the field that has the focus: moving the
   * cursor in another field would open the keyboard.
   */
  const placeCursor = () => {
    if (draft.cursor === undefined) return;
    textField.moveCursor(input.current!, draft.cursor);
    draft.cursor = undefined;
  };
  // Put the cursor behind the draft's text: a newly mounted field would have it at the beginning.
  useLayoutEffect(() => {
    draft.cursor ??= draft.text.length;
  }, [draft]);
  useLayoutEffect(() => {
    if (input.current!.isFocused()) placeCursor();
  });

  return (
    <View style={styles.box}>
      <Text aria-hidden style={[styles.text, styles.measure]}>
        {`${draft.text || (placeholder ?? '')}\u200B`}
      </Text>
      <Field
        ref={input}
        multiline
        aria-label={placeholder ?? translate('chatInput')}
        placeholder={placeholder}
        maxLength={maxLength}
        value={draft.text}
        onChangeText={(text) => {
          if (draft.type(text)) onAt?.();
        }}
        onFocus={() => {
          placeCursor();
          onFocus();
        }}
        returnKeyType="send"
        {...textField.returnSends(onSend)}
        style={[styles.text, styles.input]}
      />
    </View>
  );
});

const line = 20;
const padding = 9;

const styles = StyleSheet.create({
  // An invisible copy of the text gives the field its height, up to four lines; beyond that the field
  // scrolls.
  box: {
    flex: 1,
    maxHeight: 4 * line + 2 * padding + 2,
    marginHorizontal: 6,
    marginVertical: 7,
    overflow: 'hidden',
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.page,
  },
  text: {
    paddingTop: padding,
    paddingBottom: padding,
    paddingHorizontal: 8,
    fontSize: 16, // below that, an iPhone's browser zooms into the field
    lineHeight: line,
    color: colors.words,
  },
  measure: { opacity: 0 },
  input: StyleSheet.absoluteFill,
});
