import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Field } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { lineBelow, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { payButton } from '../../services/spending/checking';
import { nicknameChance } from '../../services/spending/own';
import { changeNickname } from './changeNickname';

/** The editor of the nickname. Each change uses up a chance, and a new chance may cost diamonds. */
export default observer(function EditNicknameScreen({ route, answer }: PageProps<'EditNicknameScreen'>) {
  const { value } = route.params;
  const [old] = useState(value ?? createStores().selfStore.userInfo?.nickname ?? '');
  const [text, setText] = useState(old);
  const title = translate('editModify') + translate('nickname');

  const save = async () => {
    const nickname = text.trimEnd();
    if (await changeNickname(nickname)) answer(nickname);
  };
  const button = payButton(nicknameChance, translate('save'), text === old);
  return (
    <Screen right={{ ...button, onPress: save, gold: true }}>
      <Heading text={title} />
      <Field autoFocus aria-label={title} value={text} onChangeText={setText} style={styles.field} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  field: { ...lineBelow, height: 56 * W, marginHorizontal: 16 * W, fontSize: 20 * W },
});
