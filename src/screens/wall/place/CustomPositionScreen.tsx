import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Screen } from '../../../components/screen/Screen';
import { colors, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

const longest = 40;

/** A place in the member's own words. */
const CustomPositionScreen = observer(() => {
  const [text, setText] = useState('');
  const create = () => {
    if (text.length > longest) return ui.toast(translate('positionLengthAlert'));
    if (!text.trim()) return;
    createStores().worldWallPositionStore.choosePosition(text.trim());
    // Past the choice, back to the post.
    ui.back();
    ui.back();
  };
  return (
    <Screen right={{ text: translate('create'), disabled: !text.trim(), onPress: create }}>
      <View style={styles.page}>
        <Text role="heading" style={styles.heading}>
          {translate('createLocation')}
        </Text>
        <TextInput
          autoFocus
          multiline
          aria-label={translate('enterYourLocation')}
          placeholder={translate('enterYourLocation')}
          placeholderTextColor={colors.greyLight}
          value={text}
          onChangeText={setText}
          returnKeyType="done"
          style={styles.field}
        />
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 30 * W },
  heading: {
    marginTop: 16 * W,
    marginBottom: 20 * W,
    fontSize: 24 * W,
    fontWeight: '700',
    color: colors.ink,
  },
  field: {
    height: 120 * W,
    fontSize: 17 * W,
    lineHeight: 24 * W,
    textAlignVertical: 'top',
    color: colors.ink,
    outlineStyle: 'none' as 'solid', // the cursor says enough
  },
});

export default CustomPositionScreen;
