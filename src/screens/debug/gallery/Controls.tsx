import { useState } from 'react';
import { Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Countdown } from '../../../components/controls/Countdown';
import { DatePicker } from '../../../components/controls/DatePicker';
import { DotPager } from '../../../components/controls/DotPager';
import { Slider } from '../../../components/controls/Slider';
import { Switch } from '../../../components/controls/Switch';
import { colors } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { Row, Sample } from './parts';

const Page = ({ name }: { name: string }) => (
  <View style={{ height: 90, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.card }}>
    <Text>{name}</Text>
  </View>
);

const many = Array.from({ length: 21 }, (_, index) => `Page ${index + 1} of 21`);

export function Controls() {
  const [on, setOn] = useState(true);
  const [paid, setPaid] = useState(0);
  const [sent, setSent] = useState(0);
  const [at, setAt] = useState(0.3);
  const [birthday, setBirthday] = useState(new Date(2000, 0, 31));
  const [start] = useState(Date.now);
  return (
    <>
      <Sample name={`A birthday: ${birthday.toDateString()}`}>
        <DatePicker selectedDate={birthday} onDateChange={setBirthday} />
      </Sample>
      <Sample name="Switch and slider">
        <Switch label="Sound" value={on} onValueChange={setOn} />
        <Slider label="Place in the film" value={at} onChange={setAt} />
      </Sample>
      <Sample name="Countdowns">
        <Row>
          <Countdown until={start + 65_000} />
          <Countdown until={start + 4_000_000} />
          <Countdown until={start + 5_000} onEnd={() => ui.toast('Time is over')}>
            {(seconds) => `${seconds} s`}
          </Countdown>
        </Row>
      </Sample>
      <Sample name="Presses that count once: for a second, and until the work is done">
        <Button text="Pay" rest={1000} onPress={() => setPaid((times) => times + 1)} />
        <Text>{`Paid ${paid}×`}</Text>
        <Button
          text="Send"
          onPress={() => {
            setSent((times) => times + 1);
            return new Promise((_, refuse) => setTimeout(refuse, 500));
          }}
        />
        <Text>{`Sent ${sent}×`}</Text>
      </Sample>
      <DotPager pages={['One', 'Two', 'Three'].map((name) => <Page key={name} name={name} />)} />
      <DotPager mostDots={6} pages={many.map((name) => <Page key={name} name={name} />)} />
    </>
  );
}
