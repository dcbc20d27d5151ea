import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { StrangerInfo } from '../../api/girlApi';
import { Backdrop } from '../../components/Backdrop';
import { Glow } from '../../components/Glow';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, row, Style, W } from '../../components/theme';
import { factsOf } from '../../components/user/facts';
import { MemberPicture } from '../../components/user/MemberPicture';
import { NewUserTag, VipBadge } from '../../components/user/Tags';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { Gender } from '../../models/user';
import { openPrivateChat } from '../../services/chat/openPrivateChat';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { checkFriend } from '../../services/user/friendList';
import type { FeedTab } from '../../stores/home/HomeTabStore';
import { OnlineStateTag } from './OnlineStateTag';

const { windowWidth, isIos, isIphoneX } = Style.Constants;
const thumb = config.imgSize.homeItemImgScaleSize_414_414;
/** Milliseconds after a touch during which the card ignores further touches. */
const REST = 1000;
const NIGHT = 'rgba(0,0,0,0.85)';
const DUSK = 'rgba(0,0,0,0.55)';
const CLEAR = 'rgba(0,0,0,0)';
const footerBottom = (isIphoneX ? 140 : isIos ? 100 : 118) * W;

export interface CardProps {
  tab: FeedTab;
  card: StrangerInfo;
  index: number;
}

interface PictureProps {
  uri: string;
  /** A video of the same shape as the picture, rendered above it. */
  children?: ReactNode;
}

/**
 * Shows a whole picture. If the window has another shape, blurred copies fill the space beside the picture,
 * or above and below it. A shade darkens the picture's edges and the copies, so that no edge shows as a line.
 */
export const CardPicture = observer(({ uri, children }: PictureProps) => {
  const [shape, setShape] = useState(1);
  const card = windowWidth / createStores().appStore.realHeight;
  const isTall = shape < card;
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={[StyleSheet.absoluteFill, isTall && styles.across]}>
        <View style={styles.beyond}>
          <Glow uri={uri} beyond={isTall ? 'left' : 'top'} />
        </View>
        <MemberPicture
          uri={uri}
          thumb={thumb}
          contentFit="contain"
          style={{ aspectRatio: shape }}
          onLoad={({ source: { width, height } }) => height > 0 && setShape(width / height)}
        />
        <View style={styles.beyond}>
          <Glow uri={uri} beyond={isTall ? 'right' : 'bottom'} />
        </View>
      </View>
      {children}
      <Shade across={isTall} part={isTall ? shape / card : card / shape} />
    </View>
  );
});

/**
 * Darkens a card towards its ends. The photo takes the middle `part` of it. This is one gradient: where
 * several met between two pixels of the screen, the photo would shine through as a line.
 */
function Shade({ across, part }: { across: boolean; part: number }) {
  const begin = Math.max((1 - part) / 2, 0.001); // browsers ignore a location of 0
  const edge = 0.3 * part;
  return (
    <LinearGradient
      pointerEvents="none"
      // From the top to the bottom, the photo's end is darker: it lies behind the text.
      colors={[NIGHT, DUSK, CLEAR, CLEAR, across ? DUSK : NIGHT, NIGHT]}
      locations={[0, begin, begin + edge, 1 - begin - edge, 1 - begin, 1]}
      start={[0, 0]}
      end={across ? [1, 0] : [0, 1]}
      style={StyleSheet.absoluteFill}
    />
  );
}

interface FrameProps extends CardProps {
  picture: ReactNode;
  /** Rendered at the end of the card's bottom line. */
  control?: ReactNode;
}

/**
 * The common parts of every card: the member's details and buttons above the picture. A touch opens the
 * member's page beside the feed.
 */
export const CardFrame = observer(({ tab, card, picture, control }: FrameProps) => {
  const { homeTabStore, appStore } = createStores();
  const { top } = useSafeAreaInsets();

  const openMember = () => {
    homeTabStore.result[tab].focus(card.user_id);
    homeTabStore.setOutIndex(1);
  };

  return (
    <View style={[styles.card, { height: appStore.realHeight }]}>
      {picture}
      <Backdrop name="homeTabItemBg" height={appStore.realHeight} stretch />
      <Tap label={card.nickname} rest={REST} style={StyleSheet.absoluteFill} onPress={openMember} />
      <View style={[styles.online, { top: top + 66 * W }]} pointerEvents="none">
        <OnlineStateTag card={card} />
      </View>
      <View style={styles.footer} pointerEvents="box-none">
        <View style={styles.who} pointerEvents="box-none">
          <NameLine card={card} />
          <Text style={styles.place}>{factsOf(card)}</Text>
        </View>
        <FriendButtons card={card} />
        {control}
      </View>
    </View>
  );
});

const NameLine = observer(({ card }: { card: StrangerInfo }) => {
  const pill = useRef<View>(null);
  return (
    <View style={styles.nameLine} pointerEvents="box-none">
      <Text numberOfLines={1} style={styles.name}>
        {card.nickname}
      </Text>
      {card.is_new &&
        (card.gender === Gender.man ? (
          <Tap ref={pill} onPress={() => OverlayUtil.showVipModal(pill.current)}>
            <VipBadge vip={card.vip} />
          </Tap>
        ) : (
          <NewUserTag />
        ))}
    </View>
  );
});

const FriendButtons = observer(({ card: { user_id, friend_flag, nickname } }: { card: StrangerInfo }) => {
  const sendGift = (isFriend: boolean) => OverlayUtil.toggleGift(true, { isFriend, receiver_id: user_id });

  if (!checkFriend(user_id, Boolean(friend_flag)))
    return (
      <Tap
        label={`${translate('addFriend')} ${nickname}`}
        rest={REST}
        style={styles.add}
        onPress={() => sendGift(false)}
      >
        <Picture name="icon_add" size={14 * W} />
        <Text style={styles.addText}>{translate('addFriend')}</Text>
      </Tap>
    );
  return (
    <View style={styles.buttons}>
      <Tap label={translate('gift')} rest={REST} onPress={() => sendGift(true)}>
        <Picture name="newGiftIcon" size={40 * W} />
      </Tap>
      <Tap label={translate('sendMessage')} rest={REST} onPress={() => openPrivateChat(user_id)}>
        <Picture name="home_chat" size={40 * W} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  // Browsers snap the list to the start of a card, one card per swipe.
  card: {
    width: windowWidth,
    overflow: 'hidden',
    backgroundColor: colors.night,
    scrollSnapAlign: 'start',
    scrollSnapStop: 'always',
  },
  // This view overlaps the picture by a point: the picture's edge may lie between two pixels, where the
  // background would show as a line.
  beyond: { flex: 1, margin: -1, overflow: 'hidden' },
  across: { flexDirection: 'row' },
  online: { position: 'absolute', right: 20 * W },
  footer: {
    ...row,
    position: 'absolute',
    left: 16 * W,
    right: 16 * W,
    bottom: footerBottom,
    gap: 12 * W,
  },
  who: { flex: 1, gap: 6 * W },
  nameLine: { ...row, gap: 8 * W },
  name: { flexShrink: 1, fontSize: 24 * W, fontWeight: '700', color: colors.nightWords },
  place: { fontSize: 14 * W, color: colors.nightWords },
  add: {
    ...row,
    height: 36 * W,
    paddingHorizontal: 16 * W,
    borderRadius: 18 * W,
    gap: 6 * W,
    backgroundColor: colors.danger,
  },
  addText: { fontSize: 15 * W, fontWeight: '600', color: colors.nightWords },
  buttons: { flexDirection: 'row', gap: 12 * W },
});
