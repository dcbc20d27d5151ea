import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { colors, type as sizes, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { hasOnlyLetters, isNickname } from './fields';

const nickname = 0;
const introduction = 5;
/** Nickname, education, profession, trade, position and school: no digits, no signs. */
const lettersOnly = [0, 2, 3, 8, 9, 10];

interface Props {
  route: {
    params: { title: string; value?: string; type: number; editCompleteCallBack: (text: string) => void };
  };
}

/** One text of the profile. */
export default observer(function EditInfoScreen({ route }: Props) {
  const { title, value, type, editCompleteCallBack } = route.params;
  const [text, setText] = useState(value ?? '');
  const most = type === nickname ? 16 : inChinese() ? 50 : 200;
  const isLong = type === introduction;

  const done = () => {
    if (type === nickname && text.length > most) return ui.toast(translate('nickname16Words'));
    if (type === nickname && !isNickname(text)) return ui.toast(translate('nicknameSupport'));
    if (text.length > most) return ui.toast(translate('editTextErrorTip'));
    if (lettersOnly.includes(type) && !hasOnlyLetters(text)) return ui.toast(translate('educationSupport'));
    ui.back();
    editCompleteCallBack(text);
  };
  return (
    <Screen avoidKeyboard right={isLong ? null : { text: translate('finished'), onPress: done, gold: true }}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <Heading text={title} />
        <View style={[styles.box, isLong && styles.long]}>
          <TextInput
            autoFocus
            multiline
            aria-label={title}
            value={text}
            onChangeText={setText}
            maxLength={isLong ? most : undefined}
            style={styles.field}
          />
          {isLong && (
            <Text style={styles.count}>
              {text.length}/{most}
            </Text>
          )}
        </View>
        {isLong && <Button text={translate('save')} disabled={!text} onPress={done} style={styles.button} />}
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  box: { marginHorizontal: 16 * W, borderBottomWidth: 1, borderBottomColor: colors.hairline },
  long: {
    minHeight: 180 * W,
    padding: 12 * W,
    borderWidth: 1,
    borderColor: colors.hairline,
    borderRadius: 8 * W,
  },
  field: {
    minHeight: 56 * W,
    fontSize: 17 * W,
    lineHeight: 25 * W,
    textAlignVertical: 'top',
    color: colors.ink,
    outlineStyle: 'none' as 'solid',
  },
  count: { marginTop: 'auto', textAlign: 'right', fontSize: sizes.small, color: colors.grey },
  button: { margin: 16 * W },
});
