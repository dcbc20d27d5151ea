import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { Fragment, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isGone } from '../../api/ApiFailure';
import { Waiting } from '../../components/list/Waiting';
import { useBubble } from '../../components/overlay/useBubble';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { Together } from '../../components/Together';
import { circle, colors, hairline, row, sideways, touch, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { format } from '../../i18n/format';
import { translate } from '../../i18n/translate';
import { Gender, type UserInfo } from '../../models/user';
import type { Anchor } from '../../platform/window/types';
import { openPrivateChat } from '../../services/chat/openPrivateChat';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { checkFriend } from '../../services/user/friendList';
import { UserUtil } from '../../services/user/UserUtil';
import { onlineText } from '../../utils/time/onlineText';
import { PersonalTaskBlock } from '../tasks/PersonalTaskBlock';
import { asMember } from './access';
import { Portrait } from './Portrait';
import { ProfileNameLine } from './ProfileNameLine';
import { Sentences } from './Sentences';
import { Signature } from './Signature';
import { UserClubsBlock } from './UserClubsBlock';
import { UserDetailsPanel } from './UserDetailsPanel';

interface Props {
  userInfo: Partial<UserInfo>;
  isSelf: boolean;
  /** False until the member's record is loaded; only name and picture are known then. */
  hasCome: boolean;
  /** The failure of loading the member's record. */
  failure?: Error;
  onRetry: () => void;
}

/** The header of a member's page: details, and buttons to contact the member. */
export const HomePageHeader = observer(({ userInfo: user, isSelf, hasCome, failure, onRetry }: Props) => {
  const bubble = useBubble();
  const gone = isGone(failure);
  const presence = isSelf ? '' : onlineText(user as UserInfo);

  const explainVerification = (badges: Anchor | null) =>
    bubble(
      badges,
      () => (
        <Sentences
          texts={[translate('uploadingCharacterizedSelfIntroductionVideo'), translate('inPageMeClickButton')]}
        />
      ),
      { direction: 'down' },
    );

  return (
    <View style={styles.header}>
      <View style={isSelf ? styles.air : styles.above}>
        {!!presence && <Presence text={presence} hidden={user.flag_invisible === -1} />}
      </View>
      <View style={styles.person}>
        <Portrait user={user} />
        <ProfileNameLine
          user={user}
          vipPress={(badges) => OverlayUtil.showVipModal(badges, 'start')}
          certifyVideoPress={explainVerification}
        />
        {!isSelf && user.id && !gone && <Approach id={user.id} />}
      </View>
      {(hasCome || failure) && (
        <>
          <Signature text={user.signature} />
          {!hasCome && <Waiting tight dark failure={failure} onRetry={onRetry} />}
          {!gone && <UserDetailsPanel userInfo={user} hasCome={hasCome} />}
        </>
      )}
      <Together waiting={!hasCome && <Waiting tight dark />}>
        {user.gender === Gender.man && user.id && (
          <Fragment key={user.id}>
            <UserClubsBlock userId={user.id} />
            <View style={styles.tasks}>
              <PersonalTaskBlock userId={user.id} isSelf={isSelf} />
            </View>
          </Fragment>
        )}
      </Together>
    </View>
  );
});

/** The online state of a member. If it is hidden, a touch explains which VIP grade hiding it needs. */
const Presence = observer(({ text, hidden }: { text: string; hidden: boolean }) => {
  const pill = useRef<View>(null);
  const bubble = useBubble();
  const color = hidden ? '#A1A1A1' : '#1CAE49';
  const explain = () =>
    bubble(
      pill.current,
      () => (
        <Sentences
          dot="#7B7B7B"
          texts={[
            translate('invisableVipTip1'),
            format(translate('invisableVipTip2'), { num: UserUtil.getUserInvisibleVip() }),
          ]}
        />
      ),
      { direction: 'down', align: 'end' },
    );
  return (
    <View ref={pill} style={styles.presence}>
      <Tap onPress={hidden ? explain : undefined} style={styles.pill}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Text style={[styles.presenceText, { color: hidden ? '#4A4A4A' : color }]}>{text}</Text>
      </Tap>
    </View>
  );
});

/**
 * The buttons to contact a member: gifts and messages for friends, a friend request with a gift for others.
 * Until the friends are loaded there are no buttons: a friend would be offered the request.
 */
const Approach = observer(({ id }: { id: string }) => {
  if (!createStores().selfStore.friendList) return null;
  const give = (isFriend: boolean) => OverlayUtil.toggleGift(true, { isFriend, receiver_id: id });
  if (checkFriend(id))
    return (
      <View style={styles.actions}>
        <Action icon="newGiftIcon" label={translate('gift')} onPress={() => give(true)} />
        <Action icon="chatIcon" label={translate('chat')} onPress={() => openPrivateChat(id)} />
      </View>
    );
  return (
    <Tap onPress={asMember(() => give(false))} rest={500}>
      <LinearGradient colors={[colors.danger, '#C22A50']} {...sideways} style={styles.add}>
        <Picture name="icon_add" />
        <Text style={styles.addText}>{translate('addFriend')}</Text>
      </LinearGradient>
    </Tap>
  );
});

const Action = ({ icon, label, onPress }: { icon: PictureName; label: string; onPress: () => void }) => (
  <Tap label={label.trim()} onPress={onPress}>
    <Picture name={icon} size={30 * W} />
  </Tap>
);

const styles = StyleSheet.create({
  header: {
    marginLeft: 30 * W,
    marginBottom: 20 * W,
    borderBottomWidth: hairline,
    borderBottomColor: 'rgba(255,255,255,0.2)',
  },
  air: { height: 10 },
  above: { minHeight: 18 * W, marginBottom: 6 },
  presence: { alignSelf: 'flex-end', marginRight: 14 * W },
  pill: {
    ...row,
    minHeight: 18 * W,
    paddingHorizontal: 8 * W,
    borderRadius: 9 * W,
    backgroundColor: 'rgba(255,255,255,0.8)',
  },
  dot: { ...circle(5 * W), marginRight: 4 * W },
  presenceText: { fontSize: type.tiny, fontWeight: '600' },

  person: { ...row, columnGap: 12 * W, paddingRight: 14 * W },
  tasks: { paddingRight: 14 * W },
  actions: { flexDirection: 'row', columnGap: touch - 30 * W },
  add: {
    ...row,
    height: 32 * W,
    columnGap: 4 * W,
    paddingHorizontal: 13 * W,
    borderRadius: 16 * W,
  },
  addText: { fontSize: 14 * W, fontWeight: '600', color: colors.nightWords },
});
