import { useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { isUnanswered } from '../../api/ApiFailure';
import { type InviteRewardTask, invitePrizeApi, type RedeemReply } from '../../api/invitePrizeApi';
import { CountBadge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { useAnimatedValue } from '../../components/motion';
import { centred, colors, lineBelow, row, Style, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { underLateLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { Diamonds } from './Diamonds';
import { afterRedeeming, offerOf } from './rewards';

interface Props {
  task: InviteRewardTask;
  onClick: (totals: Partial<RedeemReply>) => void;
  /** Called when the friend no longer counts as invited by this member. */
  onBroken: () => void;
  /**
   * Called when the response got lost: the tasks have to be loaded again to see whether the reward was taken.
   */
  onLost: () => Promise<void>;
}

const height = 66 * W;

/** A reward: its amount, its task, and the button to take it. */
export function InviteTaskRewardRow({ task: first, onClick, onBroken, onLost }: Props) {
  const [task, setTask] = useState(first);
  const [stage, setStage] = useState<'here' | 'leaving' | 'gone'>('here');
  const leave = useAnimatedValue();

  const deleteItem = () => {
    setStage('leaving');
    Animated.sequence([
      Animated.timing(leave, { toValue: 1, duration: 500, useNativeDriver: false }),
      Animated.timing(leave, { toValue: 2, duration: 400, useNativeDriver: false }),
    ]).start(() => setStage('gone'));
  };

  const receiveFun = async () => {
    try {
      const { nexttask, ...totals } = await underLateLoading(() =>
        invitePrizeApi.receiveReward(task.id, createStores().appStore.lang ?? 'en'),
      );
      if (totals.acquisition === undefined) return onLost(); // the member has this reward already
      ui.toast(translate('RedeemSuccess'), 'success');
      const next = afterRedeeming(task, nexttask);
      if (next) setTask(next);
      else deleteItem();
      onClick(totals);
    } catch (failure) {
      if (isUnanswered(failure)) return onLost();
      tellRefusal(failure, {
        'Relation Broken'() {
          ui.toast(translate('qqryghydyqgx'));
          onBroken();
        },
        'Task is delete'() {
          ui.toast(translate('taskIsDelete'));
          deleteItem();
        },
        'user error': 'userInfoError',
        'Task Not Receive': 'TaskNotReceive',
        400: 'noneTask',
      });
    }
  };

  if (stage === 'gone') return null;
  const offer = offerOf(task);
  return (
    <Animated.View
      pointerEvents={stage === 'here' ? 'auto' : 'none'}
      style={[
        styles.row,
        {
          height: leave.interpolate({ inputRange: [0, 1, 2], outputRange: [height, height, 0] }),
          transform: [
            {
              translateX: leave.interpolate({
                inputRange: [0, 1, 2],
                outputRange: [0, -Style.Constants.windowWidth, -Style.Constants.windowWidth],
              }),
            },
          ],
        },
      ]}
    >
      <View style={styles.diamonds}>
        <Diamonds plus num={task.diamonds} />
      </View>
      <Text numberOfLines={3} style={styles.text}>
        {task.description}
      </Text>
      <View style={styles.end}>
        {offer === 'redeem' && (
          <View>
            <Button small outlined text={translate('Redeem')} onPress={receiveFun} style={styles.button} />
            {task.type !== 0 && task.num > 1 && (
              <CountBadge count={task.num} more="..." corner={[-8 * W, -8 * W]} />
            )}
          </View>
        )}
        {offer === 'wait' && <Text style={styles.text}>{translate('InProgress')}</Text>}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { ...row, ...lineBelow, overflow: 'hidden' },
  diamonds: { width: 90 * W, alignItems: 'center' },
  text: { flex: 1, fontSize: type.small, lineHeight: 17 * W, color: colors.words },
  end: { ...centred, width: 111 * W, paddingHorizontal: 10 * W },
  button: { width: 84 * W },
});
