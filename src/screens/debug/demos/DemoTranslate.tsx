import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput } from 'react-native';
import { translationApi } from '../../../api/translationApi';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { colors, W } from '../../../components/theme';

export default function DemoTranslate() {
  const [text, setText] = useState('');
  const [translateText, setTranslateText] = useState('');
  return (
    <Screen title="翻译">
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <TextInput aria-label="text" multiline value={text} onChangeText={setText} style={styles.input} />
        <Button
          text="翻译"
          // After a failure the last translation stays; the log of requests shows the reason.
          onPress={() => translationApi.translate(text).then(setTranslateText, () => {})}
        />
        <Text selectable style={styles.answer}>
          {translateText}
        </Text>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 * W, gap: 16 * W },
  input: {
    height: 100,
    padding: 10 * W,
    borderWidth: 1,
    borderColor: colors.line,
    fontSize: 22,
    color: colors.words,
  },
  answer: { minHeight: 400, fontSize: 18, color: colors.words },
});
