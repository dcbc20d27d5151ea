import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CountedField } from '../../../components/form/CountedField';
import { Heading } from '../../../components/Heading';
import { Screen } from '../../../components/screen/Screen';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';

export default observer(function PartyNameScreen({ route, answer }: PageProps<'PartyNameScreen'>) {
  const [name, setName] = useState(route.params?.name ?? '');
  const save = () => {
    if (!name.trim()) return ui.toast(translate('partyTopicCanNotEmpty'));
    answer(name);
  };
  return (
    <Screen right={{ text: translate('save'), gold: true, onPress: save }}>
      <Heading text={translate('inputParytName')} />
      <CountedField
        autoFocus
        maxLength={20}
        aria-label={translate('inputParytName')}
        placeholder={translate('inputParytNameDetail')}
        value={name}
        onChangeText={setName}
      />
    </Screen>
  );
});
