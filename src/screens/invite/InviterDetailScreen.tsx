import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { type InviteTaskListReply, invitePrizeApi } from '../../api/invitePrizeApi';
import { LoadingLayer } from '../../components/LoadingBox';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { openHomePage } from '../../services/user/openHomePage';
import { InviteeRow } from './InviteeRow';
import { InviteTaskRewardRow } from './InviteTaskRewardRow';

const patience = 1000;

/** One friend who came by the member's invitation, and the rewards to be taken for that. */
export default observer(function InviterDetailScreen({ route }: PageProps<'InviterDetailScreen'>) {
  const screen = useScreen();
  const { inviter_id } = route.params;
  const { appStore, invitePrizeStore } = createStores();
  const [reply, setReply] = useState<InviteTaskListReply>();
  const [loading, setLoading] = useState(false);
  const changed = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of language waits for the next visit
  useEffect(() => {
    let open = true;
    const timer = setTimeout(() => setLoading(true), patience);
    invitePrizeApi
      .getTasks(inviter_id, appStore.lang ?? 'en')
      .then(
        (answer) => open && setReply(answer),
        () => {
          if (!open) return;
          changed.current = true;
          ui.toast(translate('inviterHasUnbind'));
          screen.close();
        },
      )
      .finally(() => {
        clearTimeout(timer);
        if (open) setLoading(false);
      });
    return () => {
      open = false;
      clearTimeout(timer);
      if (changed.current) invitePrizeStore.refresh();
    };
  }, [inviter_id]);

  return (
    <Screen
      left={null}
      right={{ icon: 'close_gray', label: translate('cancel'), onPress: () => screen.close() }}
    >
      {reply && (
        <ScrollView>
          <InviteeRow dataSource={{ ...reply, hasdiamonds: reply.acquisition }} leftClick={openHomePage} />
          {reply.list.map((task) => (
            <InviteTaskRewardRow
              key={task.id}
              task={task}
              onClick={(totals) => {
                changed.current = true;
                setReply({ ...reply, ...totals });
              }}
              onBroken={() => {
                changed.current = true;
                screen.close();
              }}
            />
          ))}
        </ScrollView>
      )}
      <LoadingLayer loading={loading} />
    </Screen>
  );
});
