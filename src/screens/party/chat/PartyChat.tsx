import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useRoom } from '../../../components/Room';
import { Header } from '../../../components/screen/Header';
import { row, Style, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { Flag } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { PackType } from '../../../models/chat';
import { type PartyChatInfoDto, PartyStatus } from '../../../models/party';
import { ChatPage } from '../../chat/ChatPage';
import { ChatFooter } from '../../chat/footer/ChatFooter';
import { footerCallbacks } from '../../chat/footerCallbacks';
import { ChatMessageList } from '../../chat/list/ChatMessageList';
import type { ChatCallbacks } from '../../chat/message/ChatCallbacks';
import { mentionIn, messageCallbacks } from '../../chat/messageCallbacks';
import { packetCallbacks } from '../../chat/openPacket';
import { useOpenChat } from '../../chat/useOpenChat';
import { partyDuties } from './duties';
import { headerRoom, PartyStatusHeader } from './PartyStatusHeader';

const partyCallbacks = (partyId: string): ChatCallbacks => ({
  ...messageCallbacks(createStores().partyChatStore),
  ...packetCallbacks({ partyId }),
  longPressAvatar: mentionIn('party'),
});

const footerProps = (partyId: string) => ({
  ...footerCallbacks(createStores().partyChatStore, partyId),
  sendPacket: () => ui.open('SendPacket', { type: PackType.PartyReward, partyId }),
  selectTipMember: () => ui.open('PartyMembersListScreen', { partyId }),
});

/**
 * The party's name with the number of people, owner included. A removed member gets no updates of that
 * number, so it is hidden.
 */
const Title = observer(({ party }: { party: PartyChatInfoDto }) => (
  <View role="heading" aria-label={party.name} style={styles.title}>
    <Text numberOfLines={1} style={[Style.Shared.headTitle, styles.size, styles.name]}>
      {party.name}
    </Text>
    {party.isKickout !== Flag.yes && (
      <Text style={[Style.Shared.headTitle, styles.size]}>({party.join_num + 1})</Text>
    )}
  </View>
));

const over = [PartyStatus.Canceled, PartyStatus.Rejected, PartyStatus.Ended];

/** The chat of a party's guests, which exists before, during and after the party. */
export default observer(function PartyChat({ route }: PageProps<'PartyChat'>) {
  const { partyId } = route.params;
  const { partyChatStore: store } = createStores();
  const once = useOneAtATime();
  const [on] = useState(() => partyCallbacks(partyId));
  const [send] = useState(() => footerProps(partyId));
  const [duties] = useState(() => partyDuties(partyId));
  useOpenChat(store, partyId);

  const party = store.getPartyChatInfo(partyId);
  const isOver = party !== undefined && over.includes(party.status);
  const [room, setRoom] = useRoom('partyHeader', [partyId], headerRoom);
  const settings = party && {
    icon: 'icon_chat_set_black' as const,
    label: translate('chatSettings'),
    onPress: () => ui.open('PartyChatSetScreen', { partyChatInfo: party }),
  };
  return (
    <ChatPage
      header={
        <Header right={party?.isKickout !== Flag.yes ? settings : null}>
          {party && <Title party={party} />}
        </Header>
      }
    >
      <ChatMessageList chatStore={store} target={partyId} on={on} topItemBoxHeight={isOver ? 0 : room}>
        {party && !isOver && (
          <PartyStatusHeader
            partyChatInfo={party}
            operate={(duty) => once(duties[duty])}
            onHeight={setRoom}
          />
        )}
      </ChatMessageList>
      <ChatFooter type="party" {...send} />
    </ChatPage>
  );
});

const styles = StyleSheet.create({
  title: { ...row, maxWidth: '100%' },
  size: { fontSize: 17 * W, lineHeight: 24 * W },
  name: { flexShrink: 1 },
});
