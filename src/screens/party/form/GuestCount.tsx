import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Field } from '../../../components/form/Field';
import { Picture, type PictureName } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { row, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import type { PartyInfo } from '../../../stores/party/PartyStore';
import { digitsOf } from '../../../utils/text/typed';
import { guests } from './partyForm';

/** The number of guests, set by buttons or typed. */
export const GuestCount = observer(({ info }: { info: PartyInfo }) => {
  const { partyNum } = info;
  /**
   * True while the field for the number of guests is empty on the screen; the minimum is stored meanwhile.
   */
  const [isEmptied, setEmptied] = useState(false);
  const set = (typed: string) => {
    setEmptied(typed === '');
    info.set({ partyNum: typed === '' ? guests.least : Number(typed) });
  };
  const step = (by: number) => set(String(partyNum + by));
  const [less, more] = [partyNum > guests.least, partyNum < guests.most];
  return (
    <View style={styles.row}>
      <Step
        icon={less ? 'party_reduce2' : 'party_reduce1'}
        label="−1"
        disabled={!less}
        onPress={() => step(-1)}
      />
      <Field
        inputMode="numeric"
        maxLength={2}
        aria-label={translate('partyNumber')}
        value={isEmptied && partyNum === guests.least ? '' : String(partyNum)}
        onChangeText={(typed) => set(digitsOf(typed))}
        style={styles.field}
      />
      <Step icon={more ? 'party_add2' : 'party_add1'} label="+1" disabled={!more} onPress={() => step(1)} />
    </View>
  );
});

interface StepProps {
  icon: PictureName;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

const Step = ({ icon, ...rest }: StepProps) => (
  <Tap {...rest}>
    <Picture name={icon} size={28 * W} />
  </Tap>
);

const styles = StyleSheet.create({
  row: { ...row, gap: 6 * W },
  field: { width: 44 * W, height: 40 * W, padding: 0, fontSize: 17 * W, textAlign: 'center' },
});
