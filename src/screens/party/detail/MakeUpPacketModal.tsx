import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { AmountCard } from '../../../components/form/AmountCard';
import { Price } from '../../../components/Price';
import { colors, W } from '../../../components/theme';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { PackType } from '../../../models/chat';
import type { PartyDetail } from '../../../models/party';
import { payButton } from '../../../services/spending/checking';
import { packet } from '../../../services/spending/packets';
import { spend } from '../../../services/spending/spend';
import { yuan, yuanAsDiamonds, yuanSign } from '../../../services/wallet/amounts';
import { digitsOf } from '../../../utils/text/typed';
import { makeUpDefault, makeUpRange } from './makeUp';

/** Asks the owner of a cancelled party for the amount of the red packet that compensates its guests. */
export const MakeUpPacketModal = observer(({ party, close }: { party: PartyDetail; close: () => void }) => {
  const [text, setText] = useState(String(makeUpDefault(party.packet_money)));
  const { least, most } = makeUpRange(party.packet_money);
  const amount = Number(text);
  const limits = { num: yuanAsDiamonds(least), money: yuan(least) };
  const isPossible = amount >= least && amount <= most;

  const send = async () => {
    ui.hideKeyboard();
    const form = {
      type: PackType.PartyReward,
      total_money: amount,
      memo: translate('bestWishes'),
      party_id: party.id,
    } as const;
    const { paid, isTold } = await spend(packet, form, { yuan: amount }, { otherwise: 'outTimeContent' });
    if (!paid) return;
    // The party's page closes with the dialog: nothing else there shows that the red packet was sent.
    const name = format(translate('hongbaoFor'), { name: party.name });
    if (!isTold) ui.toast(format(translate('freeFound'), { name }), 'success');
    close();
  };
  return (
    <AmountCard
      title={translate('sendRedPackageToComfort')}
      about={<Text style={styles.text}>{translate('packageContent')}</Text>}
      price={<Price yuan={amount} style={styles.price} />}
      error={isPossible ? '' : format(translate('canNotMoreItselfLess100'), limits)}
      sign={yuanSign}
      value={text}
      onChangeText={(typed) => setText(digitsOf(typed))}
      buttons={[
        { text: translate('noRedPackage'), outlined: true, onPress: close },
        {
          ...payButton(packet, translate('immediateRelease'), !isPossible),
          onPress: send,
        },
      ]}
    />
  );
});

const styles = StyleSheet.create({
  text: {
    fontSize: 15 * W,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.words,
  },
  price: { justifyContent: 'center' },
});
