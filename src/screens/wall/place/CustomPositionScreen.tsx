import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Field } from '../../../components/form/Field';
import { useScreen } from '../../../components/screen/useScreen';
import { W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ComposerPage } from '../composer/ComposerPage';

const longest = 40;

/** A place in the member's own words. */
const CustomPositionScreen = observer(() => {
  const screen = useScreen();
  const { worldWallPositionStore: place } = createStores();
  const [text, setText] = useState(place.position ?? '');
  const create = () => {
    if (text.length > longest) return ui.toast(translate('positionLengthAlert'));
    if (!text.trim()) return;
    place.choosePosition(text.trim());
    screen.close(2); // past the choice, back to the post
  };
  return (
    <ComposerPage
      heading={translate('createLocation')}
      right={{ text: translate('create'), disabled: !text.trim(), onPress: create }}
    >
      <Field
        autoFocus
        multiline
        placeholder={translate('enterYourLocation')}
        value={text}
        onChangeText={setText}
        returnKeyType="done"
        style={styles.field}
      />
    </ComposerPage>
  );
});

const styles = StyleSheet.create({
  field: { height: 120 * W, fontSize: 17 * W, lineHeight: 24 * W },
});

export default CustomPositionScreen;
