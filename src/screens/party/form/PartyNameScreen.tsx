import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Field } from '../../../components/form/Field';
import { Heading } from '../../../components/Heading';
import { Screen } from '../../../components/screen/Screen';
import { W } from '../../../components/theme';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

/** What a new party is about. */
export default observer(function PartyNameScreen({ route, answer }: PageProps<'PartyNameScreen'>) {
  const [name, setName] = useState(route.params?.name ?? '');
  const save = () => {
    if (!name.trim()) return ui.toast(translate('partyTopicCanNotEmpty'));
    answer(name);
  };
  return (
    <Screen right={{ text: translate('save'), gold: true, onPress: save }}>
      <Heading text={translate('inputParytName')} />
      <Field
        autoFocus
        multiline
        maxLength={20}
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
        aria-label={translate('inputParytName')}
        placeholder={translate('inputParytNameDetail')}
        value={name}
        onChangeText={setName}
        style={styles.field}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  field: { height: 120 * W, marginHorizontal: 16 * W, fontSize: 18 * W, lineHeight: 26 * W },
});
