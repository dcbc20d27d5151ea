import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CountedField } from '../../../components/form/CountedField';
import { useScreen } from '../../../components/screen/useScreen';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ComposerPage } from '../composer/ComposerPage';

const longest = 40;

/** The field in which the member describes the place of a new post in own words. */
export default observer(function CustomPositionScreen() {
  const screen = useScreen();
  const { worldWallPositionStore: place } = createStores();
  const [text, setText] = useState(place.position ?? '');
  const create = () => {
    if (text.length > longest) return ui.toast(translate('positionLengthAlert'));
    if (!text.trim()) return;
    place.choosePosition(text.trim());
    screen.close(2); // this page and the choice of the place below it
  };
  return (
    <ComposerPage
      heading={translate('createLocation')}
      right={{ text: translate('create'), disabled: !text.trim(), onPress: create }}
    >
      <CountedField
        edge={0}
        autoFocus
        placeholder={translate('enterYourLocation')}
        value={text}
        onChangeText={setText}
      />
    </ComposerPage>
  );
});
