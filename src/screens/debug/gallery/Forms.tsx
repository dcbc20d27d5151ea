import { useState } from 'react';
import { Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { askMeasurements, askOnWheel } from '../../../components/form/PickerSheet';
import { ProfileInfoRow } from '../../../components/form/ProfileInfoRow';
import { Heading } from '../../../components/Heading';
import { Group, Row as Line, SwitchRow } from '../../../components/Rows';
import { useScreen } from '../../../components/screen/useScreen';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { Row, Sample } from './parts';

const heights = Array.from({ length: 40 }, (_, at) => `${150 + at}cm`);
const hear = (value: string) => ui.toast(value, 'success');

export function Forms() {
  const screen = useScreen();
  const [on, setOn] = useState(true);
  const [city, setCity] = useState('');
  return (
    <>
      <Sample name="Lines that lead on, tell, switch">
        <Heading text={translate('settings')} />
        <Group>
          <Line text={translate('myAccount')} value="8888" onPress={() => hear('account')} />
          <Line
            text="A line with far more words than there is room for beside its value"
            value="A value that is long as well"
            onPress={() => hear('long')}
          />
          <Line text={translate('clearCache')} value="12 MB" note={<Text>Only to be read</Text>} />
          <SwitchRow text={translate('notifications')} value={on} onAsk={setOn} />
        </Group>
      </Sample>
      <Sample name="A member's form" dark>
        <ProfileInfoRow left={translate('peopleHeight')} content="175cm" onPicker={() => hear('height')} />
        <ProfileInfoRow
          left={translate('location')}
          _text={translate('unselected')}
          onPicker={() => hear('city')}
        />
        <ProfileInfoRow
          left={translate('schoolText')}
          _placeholder={translate('schoolText')}
          onChangeText={setCity}
        />
        <Text>{city}</Text>
      </Sample>
      <Sample name="A club's settings">
        <ProfileInfoRow
          clubFlag
          left={translate('nameOfClub')}
          content="Night Owls of Shanghai"
          clubShowRed
          borderBottomFlag
          onNavigation={() => hear('name')}
        />
        <ProfileInfoRow
          clubFlag
          left={translate('club')}
          content={12}
          isRose
          onNavigation={() => hear('rose')}
        />
      </Sample>
      <Sample name="Sheets that ask for a value">
        <Row>
          <Button
            text="One wheel"
            onPress={() =>
              askOnWheel(screen, {
                label: translate('peopleHeight'),
                items: heights,
                start: 25,
                onConfirm: (at) => hear(heights[at]),
              })
            }
          />
          <Button text="Three wheels" onPress={() => askMeasurements(screen, '85-65-85', hear)} />
        </Row>
      </Sample>
      <Sample name="The one thing to do on a dark page" dark>
        <View style={{ gap: 12 }}>
          <Button text={translate('next')} onPress={() => hear('next')} />
          <Button text={translate('next')} dimmed onPress={() => hear('what is missing')} />
        </View>
      </Sample>
    </>
  );
}
