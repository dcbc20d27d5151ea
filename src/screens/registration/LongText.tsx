import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Field } from '../../components/form/Field';
import { colors, type, W } from '../../components/theme';

interface Props {
  label: string;
  placeholder?: string;
  maxLength: number;
  onChange: (text: string) => void;
}

/** A few lines about oneself, with how many characters there are. */
export function LongText({ label, placeholder, maxLength, onChange }: Props) {
  const [length, setLength] = useState(0);
  return (
    <View style={styles.box}>
      <Field
        multiline
        aria-label={label}
        placeholder={placeholder}
        dark
        maxLength={maxLength}
        submitBehavior="blurAndSubmit"
        returnKeyType="done"
        onChangeText={(text) => {
          setLength(text.length);
          onChange(text);
        }}
        style={styles.text}
      />
      <Text style={styles.count}>{length}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    padding: 12 * W,
    borderRadius: 8 * W,
    borderWidth: 1,
    borderColor: colors.nightLine,
    backgroundColor: colors.nightCard,
  },
  text: { height: 88 * W, fontSize: type.body, lineHeight: 21 * W },
  count: { alignSelf: 'flex-end', fontSize: type.small, color: colors.nightSoftWords },
});
