import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { isUnanswered } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { PagedListView } from '../../../components/list/PagedListView';
import { Screen } from '../../../components/screen/Screen';
import { useChange } from '../../../components/useChange';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { spaceChatService } from '../../../services/club/spaceChatService';
import { confirm } from '../../../services/overlay/dialogOf';
import { RefreshState } from '../../../stores/paging/PagedList';
import { ClubApplicationItem } from './ClubApplicationItem';

async function clearAll(): Promise<void> {
  if (!(await confirm('clearAllMessage', 'clearAllMessageContent', 'continueClear'))) return;
  try {
    await clubApi.deleteNotificationList();
    createStores().clubNotificationStore.removeAll();
    // If this fails, the messages about the deleted applications stay stored, but are never shown.
    spaceChatService.clear().catch(() => {});
  } catch (failure) {
    // If no response came, the app has already shown a message.
    if (!isUnanswered(failure)) ui.toast(translate('clearAllMessageFailed'));
  }
}

/** The message centre of clubs: applications to the member's clubs, and invitations to other clubs. */
export default observer(function ClubmessageScreen() {
  const { clubNotificationStore } = createStores();

  useEffect(() => {
    clubNotificationStore.getMessageCenterList(RefreshState.FirstLoad);
  }, [clubNotificationStore]);
  useChange(eventConfig, 'clubRequestEvent', clubNotificationStore.result.catchUp);
  useChange(eventConfig, 'spaceChatEvent', (line) => {
    if (line) clubNotificationStore.addChat(line.clubMsgId, line);
  });

  return (
    <Screen title={translate('messages').trim()} right={{ text: translate('clear'), onPress: clearAll }}>
      <PagedListView
        paged={clubNotificationStore.result}
        Row={ClubApplicationItem}
        keyOf={({ id }) => id}
        empty={<EmptyList type={EmptyListIconType.Apply} text={translate('noMoreMessage')} />}
      />
    </Screen>
  );
});
