import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Button } from '../../../components/Button';
import { colors, Style, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PackType } from '../../../models/chat';
import type { PartyDetail } from '../../../models/party';
import { chatService } from '../../../services/chat/chatService';
import { tellRefusal } from '../../../services/refusal/tellRefusal';
import { makeUpDefault, makeUpRange } from './makeUp';

/** A packet for those who would have come to a party that was called off. */
export const MakeUpPacketModal = observer(({ party, close }: { party: PartyDetail; close: () => void }) => {
  const [text, setText] = useState(String(makeUpDefault(party.packet_money)));
  const attempt = useOneAtATime();
  const { least, most } = makeUpRange(party.packet_money);
  const amount = Number(text);
  const isPossible = amount >= least && amount <= most;

  const send = async () => {
    ui.hideKeyboard();
    try {
      await chatService.sendPacket({
        type: PackType.PartyReward,
        total_money: amount,
        memo: translate('bestWishes'),
        party_id: party.id,
      });
      close();
    } catch (failure) {
      tellRefusal(failure, {}, 'outTimeContent');
    }
  };
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {translate('sendRedPackageToComfort')}
      </Text>
      <Text style={styles.text}>{translate('packageContent')}</Text>
      <Text role="alert" style={styles.error}>
        {isPossible ? '' : translate('canNotMoreItselfLess100')}
      </Text>
      <View style={styles.line}>
        <Text style={styles.sign}>¥</Text>
        <TextInput
          inputMode="numeric"
          returnKeyType="done"
          maxLength={7}
          aria-label={translate('sendRedPackageToComfort')}
          value={text}
          onChangeText={(typed) => setText(typed.replace(/\D/g, ''))}
          style={styles.field}
        />
      </View>
      <View style={styles.buttons}>
        <Button text={translate('noRedPackage')} outlined onPress={close} style={styles.button} />
        <Button
          text={translate('immediateRelease')}
          disabled={!isPossible}
          onPress={() => attempt(send)}
          style={styles.button}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: Style.Constants.windowWidth - 48 * W,
    padding: 22 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.white,
  },
  title: { fontSize: 18 * W, fontWeight: '700', textAlign: 'center', color: colors.ink },
  text: {
    marginTop: 12 * W,
    fontSize: 15 * W,
    lineHeight: 22 * W,
    textAlign: 'center',
    color: colors.inkSoft,
  },
  error: { minHeight: 34 * W, marginTop: 8 * W, fontSize: 12 * W, textAlign: 'center', color: colors.danger },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 40 * W,
    borderBottomWidth: 1,
    borderBottomColor: colors.gold,
  },
  sign: { fontSize: 20 * W, color: colors.inkSoft },
  field: {
    flex: 1,
    minWidth: 0,
    height: 46 * W,
    fontSize: 24 * W,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.ink,
    outlineStyle: 'none' as 'solid',
  },
  buttons: { flexDirection: 'row', gap: 12 * W, marginTop: 24 * W },
  button: { flex: 1 },
});
