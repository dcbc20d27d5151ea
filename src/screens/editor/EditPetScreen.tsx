import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { ClearButton } from '../../components/form/ClearButton';
import { Field } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { lineBelow, row, W } from '../../components/theme';
import type { PageProps } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { confirmDiscard } from '../../services/overlay/leaving';

export default observer(function EditPetScreen({ route, answer }: PageProps<'EditPetScreen'>) {
  const { params } = route;
  const [oldType, oldName] = [params.petType ?? '', params.petName ?? ''];
  const [petType, setType] = useState(oldType);
  const [petName, setName] = useState(oldName);

  const field = (hint: TextKey, value: string, onChangeText: (text: string) => void, autoFocus = false) => (
    <View style={styles.row}>
      <Field
        autoFocus={autoFocus}
        placeholder={translate(hint)}
        maxLength={25}
        value={value}
        onChangeText={onChangeText}
        style={styles.field}
      />
      {!!value && <ClearButton onPress={() => onChangeText('')} />}
    </View>
  );
  const pet = { petType: petType.trim(), petName: petName.trim() };
  const save = () => {
    answer(pet);
  };
  return (
    <Screen form={{}} question={(petType !== oldType || petName !== oldName) && confirmDiscard}>
      <Heading text={translate('petText')} />
      {field('youPetType', petType, setType, true)}
      {field('youPetName', petName, setName)}
      <Button
        text={translate('save')}
        disabled={!pet.petType || !pet.petName}
        onPress={save}
        style={styles.button}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  row: { ...row, ...lineBelow, marginHorizontal: 16 * W },
  field: { flex: 1, height: 56 * W, fontSize: 17 * W },
  button: { margin: 16 * W, marginTop: 32 * W },
});
