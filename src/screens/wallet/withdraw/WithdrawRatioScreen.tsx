import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PagedListView } from '../../../components/list/PagedListView';
import { useBubble } from '../../../components/overlay/useBubble';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, lineBelow, row, type, W } from '../../../components/theme';
import { useLoad } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';
import { translate } from '../../../i18n/translate';
import { RefreshState } from '../../../stores/paging/PagedList';
import type { RateTask } from '../../../stores/wallet/WithdrawRatioStore';
import { doRateTask } from './rateTasks';

/** The member's payout rate, what it is made of, and what raises it. */
export default observer(function WithdrawRatioScreen() {
  const { withdrawRatioStore: rates, lifestyleListStore } = createStores();
  useScreen({ onFocus: () => rates.updateWithdrawRatioList() });
  useLoad(() => rates.getWithdrawRatioList(), [rates]);
  useEffect(() => {
    // Preloads the lifestyle page, where the member can raise the payout rate. If that fails, opening the
    // page tries again.
    lifestyleListStore.preLoadLifestyle().catch(() => {});
  }, [lifestyleListStore]);
  const paged = {
    list: rates.result,
    // The whole list is loaded at once, so there are no further pages.
    refreshState: rates.refreshState === RefreshState.Idle ? RefreshState.NoMoreData : rates.refreshState,
    load: () => rates.getWithdrawRatioList(),
  };
  return (
    <Screen title={translate('myWithdrawalRate')}>
      <PagedListView
        paged={paged}
        Row={Task}
        keyOf={({ id }) => id}
        ListHeaderComponent={<Rate />}
        footerTexts={{ noMoreData: '' }}
      />
    </Screen>
  );
});

const Rate = observer(() => {
  const { data } = createStores().withdrawRatioStore;
  const figure = useRef<View>(null);
  const bubble = useBubble();
  const explain = () =>
    bubble(figure.current, () => <Parts />, {
      direction: 'down',
      color: colors.nightWords,
      backdrop: 0.4,
    });
  if (data.total_withdraw_rate == null) return null;
  return (
    <View style={styles.head}>
      <View ref={figure} collapsable={false}>
        <Text style={styles.rate}>
          {data.total_withdraw_rate}
          <Text style={styles.percent}> %</Text>
        </Text>
      </View>
      <Tap label={translate('basicRate')} onPress={explain}>
        <Picture name="withdraw_mark" size={20 * W} tint={colors.goldInk} />
      </Tap>
    </View>
  );
});

const Parts = observer(() => {
  const { data, result, credit_info: credit } = createStores().withdrawRatioStore;
  return (
    <View style={styles.parts}>
      <Text style={styles.partTitle}>
        {translate('basicRate')} {data.base_withdraw_rate}%
      </Text>
      {result.map(({ id, name, real_addition }) => (
        <View key={id} style={styles.part}>
          <Text style={styles.partName}>· {name}</Text>
          <Text style={styles.partName}>{real_addition ? `+ ${real_addition}%` : '-'}</Text>
        </View>
      ))}
      {credit && (
        <View style={styles.part}>
          <Text style={styles.partName}>
            {translate('ReputationScore')} {credit.credit} ({translate('ReducedBy')} {credit.credit_decrease})
          </Text>
          <Text style={styles.partName}>- {credit.credit_withdraw_rate_decrease}%</Text>
        </View>
      )}
    </View>
  );
});

const Task = observer(({ item }: { item: RateTask }) => {
  const { id, description, done_num: done, max, rest_time } = item;
  return (
    <Tap onPress={() => doRateTask(id)} style={styles.task}>
      <Text style={styles.description}>{description}</Text>
      {done > 0 ? (
        <View style={styles.done}>
          <Text style={styles.small}>
            {translate('hasCompletedNew')}
            {!!max && done !== max && `${done}/${max}`}
          </Text>
          {!!rest_time && <Text style={styles.tiny}>{rest_time}</Text>}
        </View>
      ) : (
        <Text style={styles.todo}>{translate('toComplete')}</Text>
      )}
      <Picture name="arrow_right_grey_icon" />
    </Tap>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignSelf: 'center', paddingVertical: 28 * W },
  rate: { fontSize: 56 * W, fontWeight: '700', color: colors.goldInk },
  percent: { fontSize: 22 * W },
  parts: { width: 288 * W, padding: 16 * W, gap: 8 * W },
  partTitle: { fontSize: type.body, fontWeight: '700', color: colors.words },
  part: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 * W },
  partName: { flexShrink: 1, fontSize: type.small, color: colors.words },
  task: {
    ...row,
    ...lineBelow,
    gap: 10 * W,
    minHeight: 64 * W,
    marginHorizontal: 16 * W,
    paddingVertical: 10 * W,
  },
  description: { flex: 1, fontSize: type.body, lineHeight: 20 * W, color: colors.words },
  done: { alignItems: 'flex-end' },
  small: { fontSize: type.small, color: colors.softWords },
  tiny: { fontSize: type.tiny, color: colors.softWords },
  todo: {
    paddingHorizontal: 12 * W,
    paddingVertical: 6 * W,
    borderRadius: 15 * W,
    borderWidth: 1,
    borderColor: colors.gold,
    fontSize: type.small,
    color: colors.goldInk,
  },
});
