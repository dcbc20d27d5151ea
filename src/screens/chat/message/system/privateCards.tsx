import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { RemotePicture } from '../../../../components/RemotePicture';
import { Tap } from '../../../../components/Tap';
import { centred, colors, type, W } from '../../../../components/theme';
import { UserAvatar } from '../../../../components/user/UserAvatar';
import { FileCacheType } from '../../../../core/enums';
import { sameId } from '../../../../core/sameId';
import { isolated } from '../../../../i18n/isolated';
import { translate } from '../../../../i18n/translate';
import { ChatSystemMsgType as Notice } from '../../../../models/chat/ChatSystemMsgType';
import { leadTo, strong } from '../../../../services/chat/display/notices/line';
import type { ChatCallbacks } from '../ChatCallbacks';
import { ChatItemEventComponent, EventSummary } from '../ChatItemEventComponent';
import { ChatItemFrame } from '../ChatItemFrame';
import type { CardProps, Cards } from './item';
import { SystemLine } from './SystemLine';

/** How well two members' answers to the personality test match. The reader is shown at the right. */
const PrivateMatch = observer((props: CardProps) => {
  const { data, chatMsg, on } = props;
  const he = { id: data.he_id, nickname: data.he_nickname };
  const me = { id: data.me_id, nickname: data.me_nickname };
  const [left, right] = sameId(he.id, chatMsg.owner) ? [me, he] : [he, me];
  return (
    <View>
      <SystemLine {...props} line={{ pieces: [translate('thatOne')] }} />
      <View style={styles.match}>
        <Person {...left} on={on} />
        <View style={styles.middle}>
          <Text style={styles.label}>{translate('matchPercent')}</Text>
          <Text style={styles.percent}>{data.intimacy}%</Text>
        </View>
        <Person {...right} on={on} />
      </View>
    </View>
  );
});

const Person = ({ id, nickname, on }: { id: string; nickname: string; on: ChatCallbacks }) => (
  <Tap label={nickname} onPress={leadTo(on.gotoHomeDetail, id)} style={styles.person}>
    <UserAvatar user={{ id }} size={52 * W} />
    <Text numberOfLines={1} style={styles.name}>
      {nickname}
    </Text>
  </Tap>
);

const PartyInvite = observer((props: CardProps) => {
  const { data, chatMsg, position, on } = props;
  const { party } = data;
  if (!party) return null;
  const open = leadTo(on.gotoPartyDetail, party.id);
  if (!party.small_pic_url) {
    const words = `${translate('invitePartySystemText1')}【${isolated(party.name)}】${translate('invitePartySystemText2')}`;
    const line = { look: 'bubble', pieces: [words, strong(translate('joinNow2'))], press: open } as const;
    return <SystemLine {...props} line={{ ...line, pieces: [...line.pieces] }} />;
  }
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      <ChatItemEventComponent onPress={open} footer={translate('offlineParty')}>
        <EventSummary
          picture={
            <RemotePicture
              uri={party.small_pic_url}
              cacheType={FileCacheType.Common}
              style={styles.picture}
            />
          }
          title={party.name}
          tip={<Text style={styles.tip}>{translate('inviteYouParty')}</Text>}
        />
      </ChatItemEventComponent>
    </ChatItemFrame>
  );
});

export const privateCards = {
  [Notice.PrivateMatch]: PrivateMatch,
  [Notice.PartyInvite]: PartyInvite,
} satisfies Cards;

const styles = StyleSheet.create({
  match: { marginTop: 16 * W, flexDirection: 'row', justifyContent: 'center', columnGap: 12 * W },
  person: { width: 92 * W, alignItems: 'center', rowGap: 6 * W },
  name: { maxWidth: '100%', fontSize: type.fine, color: colors.words },
  middle: { ...centred, height: 52 * W },
  label: { fontSize: type.fine, color: colors.softWords },
  percent: { marginTop: 2 * W, fontSize: 20 * W, fontWeight: '700', color: '#BCA259' },
  tip: { color: colors.goldInk },
  picture: { width: 60 * W, height: 60 * W, borderRadius: 3 },
});
