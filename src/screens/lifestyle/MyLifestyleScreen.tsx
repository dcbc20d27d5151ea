import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { PagedListView } from '../../components/list/PagedListView';
import { overlay } from '../../components/overlay/layer';
import { RemotePicture } from '../../components/RemotePicture';
import { Screen } from '../../components/screen/Screen';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { format } from '../../i18n/format';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import type { LifestyleOrder } from '../../models/lifestyle';
import { openPrivateChat } from '../../services/chat/openPrivateChat';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { yuan } from '../../services/wallet/amounts';
import { toCents } from '../../utils/money';
import { reservedTime } from '../../utils/time/ownTime';
import { logoSize } from './logoSize';

const states: Record<number, { text: TextKey; color: string; money: TextKey } | undefined> = {
  1: { text: 'orderAwaited', color: colors.goldInk, money: 'orderPaid' },
  2: { text: 'orderConfirmed', color: colors.words, money: 'orderTotal' },
  4: { text: 'orderCanceled', color: colors.softWords, money: 'orderTotal' },
};

/** The member's reservations. */
export default observer(function MyLifestyleScreen() {
  const { myLifestyleList } = createStores().lifestyleListStore;
  return (
    <Screen
      title={translate('mySchedule')}
      left={{
        icon: 'icon_grey_back',
        label: translate('backApp'),
        onPress() {
          overlay.hideAll('lifestyle'); // show the list, not the details that are still open above it
          ui.open('LifestyleMainScreen');
        },
      }}
    >
      <PagedListView
        loads
        paged={myLifestyleList}
        Row={Order}
        keyOf={({ id }) => id}
        empty={
          <View style={styles.none}>
            <Text style={styles.noneTitle}>{translate('noOrdersYet')}</Text>
            <Text style={styles.label}>{translate('noOrdersTip')}</Text>
          </View>
        }
      />
    </Screen>
  );
});

function payRest({ id, name, paid_money, unpaid_money }: LifestyleOrder): void {
  const rest = Number(unpaid_money);
  OverlayUtil.payFinalMoney(name, rest, Number(paid_money) + rest, { lifestyle_merchant_reserve_id: id });
}

const Order = observer(({ item }: { item: LifestyleOrder }) => {
  const state = states[item.status];
  const unpaid = Number(item.unpaid_money);
  const facts = [
    [translate('orderName'), item.nickname],
    [translate('orderTime'), reservedTime(item.reserve_time * 1000)],
    [translate('orderPeople'), `${item.num}${inChinese() ? '位' : ''}`],
  ];
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <RemotePicture uri={item.theme.file_url} contentFit="contain" style={logoSize(item.theme, 37 * W)} />
        <View style={styles.space} />
        {state && <Text style={[styles.state, { color: state.color }]}>{translate(state.text)}</Text>}
      </View>
      <View style={styles.main}>
        <RemotePicture
          uri={item.banner.file_url}
          thumb={config.imgSize.userAvatarSize_138_138}
          style={styles.picture}
        />
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.name}>
            {item.name}
          </Text>
          {facts.map(([label, value]) => (
            <View key={label} style={styles.fact}>
              <Text style={[styles.label, !inChinese() && styles.longLabel]}>{label}</Text>
              <Text numberOfLines={3} style={[styles.value, styles.space]}>
                {value}
              </Text>
            </View>
          ))}
        </View>
      </View>
      {unpaid > 0 && (
        <Text style={styles.label}>
          {format(translate('orderWhole'), { money: yuan(toCents(Number(item.paid_money) + unpaid)) })}
        </Text>
      )}
      <View style={styles.line}>
        {state && Number(item.paid_money) > 0 && (
          <Text style={styles.value}>
            {translate(state.money)}
            {item.paid_money}
          </Text>
        )}
        {unpaid > 0 && (
          <Tap onPress={() => payRest(item)}>
            <Text style={styles.pay}>{translate('orderPayRest')} ›</Text>
          </Tap>
        )}
        <View style={styles.space} />
        <Button
          small
          outlined
          text={translate('orderAssistant')}
          onPress={() => openPrivateChat(item.assistant_id)}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  none: { alignItems: 'center', gap: 12 * W, padding: 40 * W, paddingTop: 120 * W },
  noneTitle: { fontSize: 18 * W, color: colors.words },
  card: {
    margin: 16 * W,
    marginBottom: 4 * W,
    padding: 14 * W,
    gap: 12 * W,
    borderRadius: 12 * W,
    backgroundColor: colors.card,
  },
  line: { ...row, gap: 10 * W },
  name: { fontSize: 17 * W, fontWeight: '700', color: colors.words },
  state: { fontSize: type.body, fontWeight: '600' },
  main: { flexDirection: 'row', gap: 12 * W },
  picture: { width: 112 * W, height: 112 * W, borderRadius: 8 * W },
  facts: { flex: 1, justifyContent: 'space-between', paddingVertical: 4 * W },
  fact: { ...row, gap: 10 * W },
  label: { minWidth: 54 * W, fontSize: type.small, lineHeight: 20 * W, color: colors.softWords },
  longLabel: { minWidth: 90 * W },
  value: { fontSize: type.small, color: colors.words },
  pay: { fontSize: type.small, fontWeight: '600', color: colors.goldInk },
  space: { flex: 1 },
});
