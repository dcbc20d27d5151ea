import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { Switch } from '../../components/controls/Switch';
import { Field } from '../../components/form/Field';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { colors, edge, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import { payButton } from '../../services/spending/checking';
import { gift } from '../../services/spending/gifts';
import { NumberStepper } from './NumberStepper';
import { sendGift } from './sendGift';

const longestNote = 50;

/** The page on which the member says how many of a gift to send and, to strangers, adds a message. */
export default observer(function SendGiftScreen({ route }: PageProps<'SendGiftScreen'>) {
  const { giftItem: chosen, isFriend, receiver_id } = route.params;
  const { giftStore, selfStore } = createStores();
  const giftItem = giftStore.getGift(chosen.id) ?? chosen; // its price may have changed meanwhile
  const [greeting] = useState(
    () => translate('iAm') + (selfStore.userInfo?.nickname ?? '') + translate('niceToMeetYou'),
  );
  const [num, setNum] = useState(1);
  const [note, setNote] = useState('');
  const [isPrivate, setPrivate] = useState(false);
  const screen = useScreen();

  useEffect(() => {
    selfStore.refresh();
  }, [selfStore]);

  const send = async () => {
    const words = note || greeting;
    if (!isFriend && words.length > longestNote) return ui.toast(translate('sendGiftLengthAlert'));
    const wish = { giftItem, num, receiver_id, isPrivate, note: isFriend ? undefined : words };
    if (await sendGift(wish)) screen.close();
  };

  const balance = (
    <View
      accessible
      aria-label={`${translate('myAccount')} ${selfStore.userDiamond ?? ''}`}
      style={styles.balance}
    >
      <Text style={styles.sum}>{whenKnown(selfStore.userDiamond)}</Text>
      <Picture name="icon_diamonds" size={14 * W} />
    </View>
  );
  return (
    <Screen
      dark
      title={translate('gift')}
      backdrop="worldWallBg"
      right={{ view: balance }}
      form={{ contentContainerStyle: styles.page }}
    >
      <RemotePicture uri={giftItem.image} style={styles.picture} />
      <Text style={styles.label}>{translate('enterTheAmount')}</Text>
      <View style={styles.row}>
        <Text style={styles.price}>{thousands(giftItem.value * num)}</Text>
        <Picture name="icon_diamonds" size={20 * W} />
        <View style={styles.space} />
        <NumberStepper label={translate('enterTheAmount')} value={num} onChange={setNum} />
      </View>
      {!isFriend && (
        <>
          <Text style={styles.label}>{translate('saySomethingWitty')}</Text>
          <Field
            multiline
            submitBehavior="blurAndSubmit"
            returnKeyType="done"
            aria-label={translate('saySomethingWitty')}
            placeholder={greeting}
            dark
            value={note}
            onChangeText={setNote}
            style={styles.note}
          />
        </>
      )}
      <View style={[styles.row, styles.private]}>
        <View style={styles.space}>
          <Text style={styles.title}>{translate('privateSend')}</Text>
          <Text style={styles.tip}>{translate('privateSendContent')}</Text>
        </View>
        <Switch label={translate('privateSend')} value={isPrivate} onValueChange={setPrivate} />
      </View>
      <Button dark {...payButton(gift, translate('presentGift'))} onPress={send} style={styles.send} />
      {!isFriend && (
        <Text style={[styles.tip, styles.refund]}>{translate('allGiftsAreRefundedIsDeniedOrExpired')}</Text>
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({
  balance: { ...row, gap: 5 * W },
  sum: { fontSize: type.body, fontWeight: '600', color: colors.nightWords },
  page: { paddingHorizontal: edge, paddingBottom: 32 * W },
  picture: {
    alignSelf: 'center',
    width: 130 * W,
    height: 130 * W,
    marginVertical: 16 * W,
    backgroundColor: 'transparent',
  },
  label: { marginTop: 18 * W, marginBottom: 10 * W, fontSize: type.small, color: colors.nightSoftWords },
  row: { ...row, gap: 6 * W },
  price: { fontSize: 26 * W, fontWeight: '700', color: colors.goldLight },
  space: { flex: 1 },
  note: {
    height: 120 * W,
    padding: 12 * W,
    borderRadius: 8 * W,
    borderWidth: 1,
    borderColor: colors.nightLine,
    fontSize: 16 * W,
  },
  private: { marginTop: 24 * W },
  title: { fontSize: type.body, color: colors.nightWords },
  tip: { marginTop: 4 * W, fontSize: type.small, color: colors.nightSoftWords },
  send: { marginTop: 32 * W },
  refund: { marginTop: 12 * W, textAlign: 'center' },
});
