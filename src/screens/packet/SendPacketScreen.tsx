import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../api/clubApi';
import { Button } from '../../components/Button';
import { CountedField } from '../../components/form/CountedField';
import { Field } from '../../components/form/Field';
import { Heading } from '../../components/Heading';
import { Picture } from '../../components/Picture';
import { Price } from '../../components/Price';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { colors, edge, Style, type, W } from '../../components/theme';
import { useOnOpen } from '../../components/useOnOpen';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat';
import { payButton } from '../../services/spending/checking';
import { packet } from '../../services/spending/packets';
import { digitsOf } from '../../utils/text/typed';
import { kinds, limitsOf, warningsOf } from './limits';
import { PunishCountSelector } from './PunishCountSelector';
import { sendPacket } from './sendPacket';

const longestRemark = 23;

/** Returns the number of people at a party, including its host. */
function guestsOf(partyId = ''): number | undefined {
  const party = createStores().partyChatStore.getPartyChatInfo(partyId);
  return party && party.join_num + 1;
}

/** The form of a red packet for a club, a party or the world channel, or to start a game. */
export default observer(function SendPacketScreen({ route: { params } }: PageProps<'SendPacket'>) {
  const { appStore } = createStores();
  const isGame = params.type === PackType.Adventure;
  const [money, setMoney] = useState('');
  const [count, setCount] = useState('');
  /**
   * The number of shares after its field has lost the focus. Intermediate values aren't checked: whoever
   * types 10 has typed a 1 first.
   */
  const [confirmed, setConfirmed] = useState(0);
  const [remark, setRemark] = useState('');
  const [punished, setPunished] = useState(1);
  /** How many people may share the packet: members of the club, guests of the party. */
  const [people, setPeople] = useState(() => guestsOf(params.partyId));
  const screen = useScreen();

  useOnOpen(() => {
    if (!params.clubId) return;
    clubApi.getClubInfo(params.clubId).then(
      ({ member_num }) => {
        setPeople(member_num);
        if (!isGame || !member_num) return;
        const shares = Math.min(member_num, 10);
        setMoney((typed) => typed || '100');
        setCount((typed) => typed || String(shares));
        setConfirmed((typed) => typed || shares);
      },
      () => {}, // if the club's size can't be loaded, only the service checks the number of shares
    );
  });

  const limits = limitsOf(params.type, Number(money), people, appStore.backendConfig);
  const warnings = warningsOf(money, count, limits);
  const ready = Number(money) > 0 && Number(count) > 0 && !warnings.length;

  const confirmCount = () => {
    const shares = Number(count);
    setConfirmed(shares);
    if (shares) setPunished(Math.min(punished, shares));
  };
  const send = async () => {
    if (isGame && punished > Number(count)) return ui.toast(translate('advNumAboveMemberNumText'));
    const isSent = await sendPacket({ params, money, count, remark, punished }, setPeople);
    if (isSent) screen.close(isGame ? 2 : 1); // 2: also the page where the game's card was chosen
  };

  return (
    <Screen form={{ contentContainerStyle: styles.page }}>
      <Heading text={translate(isGame ? 'setRedPacketMoney' : 'sendRedPacket')} edge={0} />
      <View style={styles.warnings}>
        {warnings.map((warning) => (
          <Text key={warning} role="alert" style={styles.warning}>
            {warning}
          </Text>
        ))}
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>{translate('totalMoney')}</Text>
        <Field
          aria-label={translate('totalMoney')}
          inputMode="numeric"
          placeholder={translate('pleaseInput')}
          value={money}
          onChangeText={(text) => setMoney(digitsOf(text))}
          style={styles.number}
        />
        <Picture name="rose" />
      </View>
      <Price yuan={Number(money)} style={styles.price} />
      <View style={styles.row}>
        <Text style={styles.label}>{translate('numberOfRedPackets')}</Text>
        <Field
          aria-label={translate('numberOfRedPackets')}
          inputMode="numeric"
          placeholder={translate('pleaseInput')}
          value={count}
          onChangeText={(text) => setCount(digitsOf(text))}
          onBlur={confirmCount}
          style={styles.number}
        />
        {!!translate('persons') && <Text style={styles.label}>{translate('persons')}</Text>}
      </View>
      {isGame ? (
        <>
          <View style={styles.row}>
            <Text style={styles.label}>{translate('advSendPacketPunishTitle')}</Text>
            <View style={styles.space} />
            <PunishCountSelector most={confirmed} value={punished} onChange={setPunished} />
          </View>
          <Text style={styles.heading}>{translate('cardTask')}</Text>
          <Text style={styles.task}>
            <Text style={styles.kind}>
              {translate(params.adventureType === 2 ? '_trueWords' : '_crazyAdventure')}{' '}
            </Text>
            {params.content}
          </Text>
        </>
      ) : (
        <>
          <Text style={styles.heading}>{translate('comment').trim()}</Text>
          <CountedField
            edge={0}
            aria-label={translate('comment')}
            maxLength={longestRemark}
            placeholder={translate('bestWishes')}
            value={remark}
            onChangeText={setRemark}
          />
        </>
      )}
      <Button
        {...payButton(packet, translate(kinds[params.type].button), !ready)}
        onPress={send}
        style={styles.send}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, paddingBottom: 32 * W },
  /** The warnings have a minimum height, so that they don't move the fields below. */
  warnings: { minHeight: 36 * W, marginTop: -12 * W },
  warning: { fontSize: type.small, lineHeight: 18 * W, color: colors.danger },
  row: { ...Style.Shared.accountItem, minHeight: 60 * W, gap: 8 * W },
  label: { fontSize: 16 * W, color: colors.words },
  number: { flex: 1, height: 52 * W, textAlign: 'right', fontSize: 16 * W },
  price: { marginTop: 6 * W },
  space: { flex: 1 },
  heading: { marginTop: 18 * W, marginBottom: 10 * W, fontSize: 16 * W, color: colors.words },
  task: {
    padding: 14 * W,
    borderRadius: 8 * W,
    backgroundColor: colors.card,
    fontSize: type.body,
    lineHeight: 22 * W,
    color: colors.words,
  },
  kind: { fontWeight: '700', color: colors.goldInk },
  send: { marginTop: 24 * W },
});
