import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { ApiFailure } from '../../api/ApiFailure';
import { type InviteTaskListReply, invitePrizeApi, rewardRequest } from '../../api/invitePrizeApi';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useLoad } from '../../components/useLoad';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';
import { InviteeRow } from './InviteeRow';
import { InviteTaskRewardRow } from './InviteTaskRewardRow';

/** One friend who came by the member's invitation, and the rewards to be taken for that. */
export default observer(function InviterDetailScreen({ route }: PageProps<'InviterDetailScreen'>) {
  const screen = useScreen();
  const { inviter_id } = route.params;
  const { invitePrizeStore } = createStores();
  const [reply, setReply] = useState<InviteTaskListReply>();
  /**
   * How often the rewards were loaded. In the keys of the rows, which have a state of their own, this number
   * resets them.
   */
  const [loads, setLoads] = useState(0);
  /**
   * The total earned before a request for a reward whose response got lost. If the next load shows a higher
   * total, the member has received the reward.
   */
  const earned = useRef<number>(undefined);
  const leave = useCallback(() => {
    invitePrizeStore.refresh();
    screen.close();
  }, [screen, invitePrizeStore]);

  const [failure, again] = useLoad(async () => {
    try {
      const tasks = await invitePrizeApi.getTasks(inviter_id, createStores().appStore.lang ?? 'en');
      const { current: before = tasks.acquisition } = earned;
      earned.current = undefined;
      if (tasks.acquisition > before) {
        invitePrizeStore.refresh();
        ui.removeToasts(rewardRequest);
        ui.toast(translate('RedeemSuccess'), 'success');
      }
      setReply(tasks);
      setLoads((old) => old + 1);
    } catch (failure) {
      const isRefused = failure instanceof ApiFailure && [403, 404].includes(failure.status ?? 0);
      if (!isRefused) throw failure;
      ui.toast(translate('inviterHasUnbind'));
      leave();
    }
  }, [inviter_id, leave, invitePrizeStore]);

  if (!reply) return <LoadingPage failure={failure} onRetry={again} />;
  return (
    <Screen
      left={null}
      title={reply.userinfo.nickname}
      right={{ icon: 'close_gray', label: translate('cancel'), onPress: () => screen.close() }}
    >
      <ScrollView>
        <InviteeRow dataSource={{ ...reply, hasdiamonds: reply.acquisition }} leftClick={openHomePage} />
        {reply.list.map((task) => (
          <InviteTaskRewardRow
            key={`${task.id} ${loads}`}
            task={task}
            onClick={(totals) => {
              invitePrizeStore.refresh();
              setReply((now) => now && { ...now, ...totals });
            }}
            onBroken={leave}
            onLost={() => {
              earned.current = reply.acquisition;
              return again();
            }}
          />
        ))}
      </ScrollView>
    </Screen>
  );
});
