import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Dialog, DialogResult } from '../../core/ui';
import { thousands } from '../../i18n/thousands';
import { translate } from '../../i18n/translate';
import { FormattedText } from '../FormattedText';
import { Field } from '../form/Field';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { centred, colors, hairline, row, Style, type, W } from '../theme';
import { whenKnown } from '../whenKnown';
import { Card, cardTitle } from './Card';
import { planOf } from './layouts';

interface Props extends Dialog {
  /** Called for every button. The card doesn't close itself: the caller removes it. */
  onAnswer: (result: DialogResult) => void;
  /** Opens the keyboard with the card. */
  autoFocus?: boolean;
}

/** The card of a dialog that tells, asks or confirms something, in the numbered layouts of `layouts.ts`. */
export function DialogCard({ onAnswer, autoFocus, ...dialog }: Props) {
  const [ticked, setTicked] = useState(dialog.notShowAgain !== false);
  const plan = planOf(dialog);
  if (!plan) return <Card />;

  const answer = (type: DialogResult['type']) =>
    onAnswer({ type, notShowAgain: plan.box !== null && ticked });
  const ink = plan.dark ? styles.inkDark : styles.ink;
  const gold = plan.dark ? styles.goldDark : styles.gold;
  const side = plan.left && styles.left;

  const parts = {
    title: () =>
      !!dialog.title && (
        <Text role="heading" style={[styles.title, plan.dark && styles.titleDark, side]}>
          {dialog.title}
        </Text>
      ),
    reply: () => (
      <Text role="heading" style={styles.title}>
        {translate('reply')} <Text style={styles.gold}>{dialog.title}</Text>
      </Text>
    ),
    content: () => {
      const warned = dialog.content === null && plan.parts.includes('meeting');
      const text = warned ? partyWarning() : dialog.content;
      return (
        !!text && (
          <ScrollView style={styles.scroll} contentContainerStyle={styles.scrolled}>
            <FormattedText
              text={text}
              gold={plan.dark ? colors.gold : undefined}
              style={[styles.content, ink, side]}
            />
          </ScrollView>
        )
      );
    },
    price: () => <Price amount={dialog.diamonds} size={18 * W} gold={gold} />,
    bigPrice: () => <Price amount={dialog.diamonds} size={28 * W} gold={gold} />,
    tip: () => !!dialog.tip && <Text style={[styles.tip, ink]}>{dialog.tip}</Text>,
    balances: () => (
      <>
        <Balance title={dialog.minBalanceTitle} value={dialog.minBalance} ink={ink} gold={gold} />
        <Balance title={dialog.userBalanceTitle} value={dialog.userBalance} ink={ink} gold={gold} />
      </>
    ),
    field: () => (
      <Field
        style={[styles.field, plan.dark && styles.fieldDark, ink]}
        placeholder={dialog.placeholder}
        placeholderTextColor={colors.quiet}
        maxLength={20}
        autoFocus={autoFocus}
        onChangeText={dialog.onChangeText}
      />
    ),
    meeting: () => (
      <>
        <Fact name={translate('partyTime')} value={dialog.partyTime} />
        <Fact name={translate('partyArea')} value={dialog.partyArea} />
      </>
    ),
  };

  return (
    <Card
      dark={plan.dark}
      style={plan.cross && styles.belowCross}
      buttons={plan.buttons.map((button) => ({
        text: button.text ?? '',
        outlined: button.outlined,
        onPress: () => answer(button.answer),
      }))}
    >
      {plan.parts.map((part) => (
        <Fragment key={part}>{parts[part]()}</Fragment>
      ))}
      {!!dialog.price && <Text style={[styles.content, styles.bold, gold, side]}>{dialog.price}</Text>}
      {plan.box && (
        <Tap
          role="checkbox"
          aria-checked={ticked}
          label={plan.box.text ?? translate(plan.box.key)}
          onPress={() => setTicked(!ticked)}
          style={[styles.box, plan.left && styles.boxLeft]}
        >
          <Picture name={ticks[plan.dark ? 'dark' : 'light'][ticked ? 1 : 0]} size={16 * W} />
          <Text style={[styles.boxText, plan.dark && styles.inkDark]}>
            {plan.box.text ?? translate(plan.box.key)}
          </Text>
        </Tap>
      )}
      {plan.cross && (
        <Tap label={translate('close')} onPress={() => answer('dismiss')} style={styles.cross}>
          <Picture name={dialog.type === 14 ? 'dismiss_icon' : 'dismiss_grey_icon'} size={14 * W} />
        </Tap>
      )}
    </Card>
  );
}

const ticks = {
  light: ['_confirmNewNotSelected', '_confirmNewSelected'],
  dark: ['_confirmNotSelected', '_confirmSelected'],
} as const;

/** The warning for members who join a party: what staying away costs. */
const partyWarning = () => [
  { text: translate('makeSureYouCanJoinThePartys') },
  { text: translate('permanentTitle'), gold: true },
  { text: translate('dealWith') },
];

function Price({ amount = '', size, gold }: { amount?: number | string; size: number; gold: object }) {
  return (
    <View style={Style.Shared.diamondsWrap}>
      <Text style={[styles.price, gold, { fontSize: size }]}>{thousands(amount)}</Text>
      <Picture name="icon_diamonds" size={size} />
    </View>
  );
}

function Balance({ title, value, ink, gold }: { title?: string; value?: number; ink: object; gold: object }) {
  return (
    <View style={styles.balance}>
      <Text style={[styles.balanceTitle, ink]}>{title}</Text>
      <Text style={[styles.price, gold]}>{whenKnown(value)}</Text>
      <Picture name="icon_diamonds" size={14 * W} />
    </View>
  );
}

const Fact = ({ name, value }: { name: string; value?: string }) =>
  value ? (
    <View style={styles.fact}>
      <Text style={styles.factName}>{name}</Text>
      <Text style={styles.factValue}>{value}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  belowCross: { paddingTop: 40 * W },
  left: { textAlign: 'left' },

  title: cardTitle,
  titleDark: { color: colors.gold },
  scroll: { flexGrow: 0, maxHeight: Style.Constants.windowHeight * 0.5 },
  scrolled: { flexGrow: 1 },
  content: { fontSize: type.body, lineHeight: 22 * W, textAlign: 'center' },
  bold: { fontWeight: '700' },
  ink: { color: colors.words },
  inkDark: { color: colors.gold },
  gold: { color: colors.goldInk },
  goldDark: { color: colors.gold },
  price: { marginRight: 5 * W, fontSize: 16 * W, fontWeight: '700' },
  tip: { fontSize: type.fine, lineHeight: 17 * W, fontWeight: '300', textAlign: 'center' },

  balance: { ...row, minHeight: 28 * W },
  balanceTitle: { flex: 1, fontSize: type.body },

  field: {
    alignSelf: 'center',
    width: 275 * W,
    minHeight: 44 * W,
    fontSize: type.body,
    borderBottomWidth: hairline,
    borderBottomColor: colors.softWords,
  },
  fieldDark: {
    width: 287 * W,
    paddingHorizontal: 10 * W,
    borderWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.gold,
    borderBottomColor: colors.gold,
  },

  fact: { flexDirection: 'row', marginBottom: 6 * W },
  factName: { width: 76 * W, fontSize: type.small, lineHeight: 20 * W, color: colors.softWords },
  factValue: { flex: 1, fontSize: type.small, lineHeight: 20 * W, color: colors.words },

  box: { ...row, justifyContent: 'center', minHeight: 44 },
  boxLeft: { justifyContent: 'flex-start' },
  boxText: { flexShrink: 1, marginLeft: 8 * W, fontSize: type.small, color: colors.softWords },

  cross: { ...centred, position: 'absolute', top: 0, right: 0, width: 44, height: 44 },
});
