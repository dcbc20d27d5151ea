import { observer } from 'mobx-react-lite';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { ClearButton } from '../../../components/form/ClearButton';
import { Field } from '../../../components/form/Field';
import { Picture } from '../../../components/Picture';
import { colors, row, W } from '../../../components/theme';

interface Props extends Pick<TextInputProps, 'onFocus'> {
  value: string;
  onChangeText: (text: string) => void;
  onSearch: () => void;
  placeholder: string;
}

export const SearchField = observer(({ value, onChangeText, onSearch, placeholder, onFocus }: Props) => (
  <View style={styles.box}>
    <Picture name="searchIcon" size={16 * W} />
    <Field
      inputMode="search"
      returnKeyType="search"
      placeholder={placeholder}
      value={value}
      onChangeText={onChangeText}
      onSubmitEditing={onSearch}
      onFocus={onFocus}
      style={styles.field}
    />
    {value !== '' && <ClearButton size={12 * W} onPress={() => onChangeText('')} />}
  </View>
));

const styles = StyleSheet.create({
  box: {
    ...row,
    height: 40 * W,
    gap: 8 * W,
    marginHorizontal: 16 * W,
    marginBottom: 6 * W,
    paddingHorizontal: 14 * W,
    borderRadius: 20 * W,
    backgroundColor: colors.card,
  },
  field: { flex: 1, height: 40 * W, padding: 0, fontSize: 15 * W },
});
