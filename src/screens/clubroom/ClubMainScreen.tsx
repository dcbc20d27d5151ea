import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { useRoom } from '../../components/Room';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { useUntried } from '../../components/untried';
import { useOneAtATime } from '../../components/useOneAtATime';
import { useRetryOnReconnect } from '../../components/useRetryOnReconnect';
import { createStores } from '../../core/registry';
import { type PageProps, type Routes, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat/enums';
import { ClubMemberType } from '../../models/club/enums';
import { hyphenateService } from '../../services/support/hyphenateService';
import { ChatPage } from '../chat/ChatPage';
import { ChatFooter, type ChatFooterProps } from '../chat/footer/ChatFooter';
import { MoreBoxStatus } from '../chat/footer/props';
import { footerCallbacks } from '../chat/footerCallbacks';
import { ChatMessageList } from '../chat/list/ChatMessageList';
import { useOpenChat } from '../chat/useOpenChat';
import { useClubEvents } from '../club/useClubEvents';
import { ClubRemindBubble } from './cards/ClubRemindBubble';
import { cardRoom, TopCards } from './cards/TopCards';
import { greet } from './room/arrival';
import { clubCallbacks } from './room/clubCallbacks';
import { Invitation } from './room/Invitation';
import { startGame } from './room/truthOrDare';
import { useRoomEvents } from './room/useRoomEvents';

/**
 * Returns the number of members of the member's own club, or the last known number once the club has left the
 * list. `undefined` if it was never listed.
 */
function useMemberCount(clubId: string): number | undefined {
  const known = useRef<number>(undefined);
  const club = createStores().selfStore.createClubList.find(({ id }) => String(id) === clubId);
  if (club) known.current = club.member_num;
  return known.current;
}

/** The chat room of a club. */
export default observer(function ClubMainScreen({ route: { params } }: PageProps<'ClubMainScreen'>) {
  const { clubId } = params.club;
  const count = useMemberCount(clubId);
  if (params.type === 'self' && count === undefined) return <UnknownClub />;
  return <Room {...params} clubId={clubId} isEmpty={params.type === 'self' && count! <= 1} />;
});

/**
 * Shown in place of the room when the service doesn't list the member's own club. Only customer service can
 * help.
 */
const UnknownClub = observer(() => (
  <Screen
    title={translate('myClub')}
    right={{ text: translate('justHelp'), onPress: () => hyphenateService.present() }}
  >
    {null}
  </Screen>
));

/**
 * Returns true once the member has seen the club's room. Until then the room may be mounted below another
 * page, so that the member can go back to it.
 */
function useEntered(): boolean {
  const screen = useScreen({ onFocus: () => setIsEntered(true) });
  const [isEntered, setIsEntered] = useState(screen.isFront);
  return isEntered;
}

/** Returns the input bar's callbacks for a club. */
function footerProps({ clubId, clubOwner }: { clubId: string; clubOwner?: string }, play: () => void) {
  const { clubChatStore, clubMainscreenStore: hints } = createStores();
  return {
    ...footerCallbacks(clubChatStore, clubId),
    selectTipMember: () => ui.open('ClubTipMembersListScreen', { clubId }),
    sendPacket: () => ui.open('SendPacket', { type: PackType.Reward, clubId }),
    sendParty: () => ui.open('PartyStartScreen', { type: 2, clubId, clubOwner }),
    clickBJC: play,
    /**
     * Called when the input bar opens or closes a panel. When the "+" panel opens, a hint about truth or dare
     * moves from the "+" button to the game's icon in the panel.
     */
    moreButtonClick(panel: MoreBoxStatus) {
      const isHinted =
        panel === MoreBoxStatus.MoreActions &&
        hints.showScaleViewClubId === clubId &&
        hints.showScaleViewFlag;
      hints.setShowFooterViewMaskFlag(isHinted);
      if (isHinted) hints.setShowScaleViewFlag(false);
    },
  } satisfies Omit<ChatFooterProps, 'type'>;
}

const Room = observer(
  ({ type, club, clubId, isEmpty }: Routes['ClubMainScreen'] & { clubId: string; isEmpty: boolean }) => {
    const { appStore, clubChatStore, clubMainscreenStore, selfStore } = createStores();
    const isOwn = type === 'self';
    const once = useOneAtATime();
    const [on] = useState(() => clubCallbacks(clubId, once));
    const [send] = useState(() => footerProps({ ...club, clubId }, () => once(() => startGame(clubId))));
    const [footer, setFooter] = useState(0);
    const [room, setRoom] = useRoom('clubCards', [clubId], cardRoom);
    const name = selfStore.allClubList.find(({ id }) => String(id) === clubId)?.name ?? club.clubName ?? '';

    useOpenChat(clubChatStore, clubId);
    const isLost = useClubEvents(clubId, name);
    useRoomEvents(clubId, isLost);
    // If the club's daily task couldn't be loaded, request it again when the connection is back: members who
    // don't do the task are removed from the club.
    const [askTask] = useState(() => () => void clubChatStore.initClubTaskInfo());
    useRetryOnReconnect(!clubChatStore.clubTaskInfo, askTask);
    const isEntered = useEntered();
    useEffect(
      () => (isEntered ? greet(clubId, isOwn, club.packetStatus) : undefined),
      [isEntered, clubId, isOwn, club.packetStatus],
    );

    const settings = useSettings(type, clubId);
    if (isEmpty)
      return (
        <Screen right={settings}>
          <Invitation clubId={clubId} />
        </Screen>
      );

    const isHinted =
      clubMainscreenStore.showScaleViewClubId === clubId && clubMainscreenStore.showScaleViewFlag;
    const role = selfStore.getMemberTypeInClub(clubId, selfStore.userInfo?.id ?? '');
    return (
      <ChatPage
        title={name}
        right={settings}
        above={isHinted && !appStore.isKeyboardShow && <ClubRemindBubble bottom={footer + 5} />}
      >
        <ChatMessageList chatStore={clubChatStore} target={clubId} on={on} topItemBoxHeight={room}>
          <TopCards clubId={clubId} on={on} once={once} onHeight={setRoom} />
        </ChatMessageList>
        <ChatFooter
          type="club"
          {...send}
          showSendParty={isOwn || role !== ClubMemberType.Normal}
          onLayout={({ nativeEvent }) => setFooter(nativeEvent.layout.height)}
        />
      </ChatPage>
    );
  },
);

const settingsKey = 'hasShowNewRedPointClubSetting_';

/**
 * The settings button of a club's room. It has a dot until a member who runs the club has opened the settings
 * once.
 */
function useSettings(type: Routes['ClubMainScreen']['type'], clubId: string) {
  const { appStore, selfStore } = createStores();
  const untried = useUntried([settingsKey]);
  const isManager = type === 'self' || selfStore.isSecretaryInClub(clubId);
  return {
    text: translate('settings'),
    dot: isManager && untried.has(settingsKey),
    onPress() {
      if (isManager) untried.use(settingsKey);
      if (appStore.isConnect) ui.open('ClubSetting', { type, clubId });
      else ui.toast(translate('outTimeContent'));
    },
  };
}
