import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Glow } from '../../components/Glow';
import { move, useAnimatedValue } from '../../components/motion';
import { overlay } from '../../components/overlay/layer';
import { LocalPicture, Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { TouchGuard } from '../../components/TouchGuard';
import { across, colors, Style, type, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { useUser } from '../../components/user/useUser';
import { eventConfig } from '../../core/eventConfig';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { VideoSessionStatus } from '../../models/call';
import { backButton } from '../../platform/backButton';
import { CallPicture } from '../../platform/calls/CallPicture';
import { focus } from '../../platform/focus';
import { SLIDE } from '../../stores/call/VideoCallStore';
import { chatVideoCallTimeShowPipe } from '../../utils/time/durations';
import { useDragging } from './useDragging';
import { VideoCallControlBar } from './VideoCallControlBar';
import { VideoCallGiftLanes } from './VideoCallGiftLanes';
import { VideoCallGiftPicker } from './VideoCallGiftPicker';
import { VideoCallPeerInfo } from './VideoCallPeerInfo';
import { picturesOf, type Shown, tipOf } from './whatToShow';

/** The gradient that darkens the call's picture behind white text. */
const shade = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.6)'] as const;
const small = { width: 93 * W, height: 166 * W };

/** The call window: full size, or small above the rest of the app. */
export const VideoCallOverlay = observer(() => {
  const { videoCallStore: store } = createStores();
  const { session, isTranlateWrapVisible } = store;
  const progress = useAnimatedValue();

  useEffect(() => move(progress, isTranlateWrapVisible ? 1 : 0, SLIDE), [progress, isTranlateWrapVisible]);
  useChange(
    eventConfig,
    'videoCallGifZoomEvent',
    (event) => event && store.setMaxSize(event.type === 'zoomIn'),
  );

  // Shrink the call window when another page is opened, for example by a notification.
  useChange(createStores().appStore, 'route', () => {
    if (store.session?.status === VideoSessionStatus.Call) store.setMaxSize(false);
  });

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [60, 0] });
  return (
    <Animated.View
      pointerEvents="box-none"
      style={[StyleSheet.absoluteFill, { opacity: progress, transform: [{ translateY }] }]}
    >
      <TouchGuard
        state={isTranlateWrapVisible}
        ms={SLIDE}
        pointerEvents="box-none"
        style={StyleSheet.absoluteFill}
      >
        <CallWindow key={session?.id} />
      </TouchGuard>
    </Animated.View>
  );
});

/**
 * The window of a single call. Each call mounts a new one, so that it starts with visible buttons and the
 * other member's picture in the large view.
 */
const CallWindow = observer(() => {
  const { session, isMaxSize, isGiftWrapVisible } = createStores().videoCallStore;
  const [hasControls, setControls] = useState(true);
  const [swapped, setSwapped] = useState(false);
  const pictures = picturesOf(session, swapped);
  return (
    <>
      {isMaxSize ? (
        <FullWindow
          pictures={pictures}
          onSwap={() => setSwapped(!swapped)}
          hasControls={hasControls}
          onTouch={() => setControls(!hasControls)}
        />
      ) : (
        <SmallWindow shown={pictures.large} />
      )}
      {session && <VideoCallGiftLanes isStopped={!isMaxSize} />}
      {session && isMaxSize && isGiftWrapVisible && <VideoCallGiftPicker />}
    </>
  );
});

interface FullProps {
  pictures: { large?: Shown; small?: Shown };
  onSwap: () => void;
  hasControls: boolean;
  onTouch: () => void;
}

const FullWindow = observer(({ pictures, onSwap, hasControls, onTouch }: FullProps) => {
  const { videoCallStore: store } = createStores();
  const { session } = store;
  const { top } = useSafeAreaInsets();
  const isCall = session?.status === VideoSessionStatus.Call;
  const window = useRef<View>(null);
  useLayoutEffect(() => focus.enter(window.current), []);
  // Handle the back button here, before the page and the dialogs below the call do.
  useEffect(() => backButton.listen(() => overlay.back()), []);
  return (
    <View
      ref={window}
      role="dialog"
      aria-label={translate('realTimeVideo')}
      tabIndex={-1}
      style={styles.full}
    >
      {isCall || pictures.large ? (
        <CallView shown={pictures.large} />
      ) : (
        session && <PeerGlow id={session.userId} />
      )}
      <LinearGradient colors={shade} style={styles.shade} />
      <Pressable
        aria-hidden
        tabIndex={-1}
        onPress={() => isCall && onTouch()}
        style={StyleSheet.absoluteFill}
      />
      {session && !isCall && (
        <LinearGradient colors={[shade[1], shade[0]]} style={[styles.peer, { paddingTop: top + 28 * W }]}>
          <VideoCallPeerInfo userId={session.userId} isRequest={session.isRequest} />
        </LinearGradient>
      )}
      <Controls visible={hasControls || !isCall} />
      {isCall && (
        <>
          {hasControls && (
            <Tap
              label={translate('smallerCallWindow')}
              onPress={() => store.setMaxSize(false)}
              style={[styles.zoomOut, { top: top + 14 * W }]}
            >
              <Picture name="zoom_out_icon" size={30 * W} />
            </Tap>
          )}
          <Tap
            rest={1000}
            label={translate('swapCallPictures')}
            onPress={onSwap}
            style={[styles.second, small, { top: top + 14 * W }]}
          >
            <CallView shown={pictures.small} isSmall />
          </Tap>
        </>
      )}
    </View>
  );
});

/** The background while a call without a picture is ringing: the colours of the other member's avatar. */
const PeerGlow = observer(({ id }: { id: string }) => <Glow uri={useUser({ id })?.avatar} />);

/** The small call window. A touch enlarges the window, and a drag moves it. */
function SmallWindow({ shown }: { shown?: Shown }) {
  const { top } = useSafeAreaInsets();
  const corner = { x: Style.Constants.windowWidth - small.width - 12 * W, y: top + 60 * W };
  const { panHandlers, transform, isDragged } = useDragging(small, corner);
  return (
    <Animated.View {...panHandlers} style={[styles.window, small, { transform }]}>
      <CallView shown={shown} isSmall />
      <Tap
        label={translate('backToCall')}
        onPress={() => isDragged() || createStores().videoCallStore.setMaxSize(true)}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  );
}

const CallView = ({ shown, isSmall }: { shown?: Shown; isSmall?: boolean }) =>
  shown ? (
    <CallPicture {...shown} above={isSmall} />
  ) : (
    <LocalPicture
      name={isSmall ? 'video_call_default_min_bg' : 'video_call_default_bg'}
      resizeMode="cover"
      style={[styles.background, !isSmall && styles.raised]}
    />
  );

/**
 * The status text, time and buttons of a call. Once the call is answered, a touch on the picture hides time
 * and buttons.
 */
const Controls = observer(({ visible }: { visible: boolean }) => {
  const { session } = createStores().videoCallStore;
  const { bottom } = useSafeAreaInsets();
  const tip = session && tipOf(session);
  return (
    <View style={[styles.controls, { paddingBottom: bottom + 36 * W }]} pointerEvents="box-none">
      {tip && (
        <View role="status" aria-live="polite" style={styles.tip}>
          <Text style={styles.tipText}>{translate(tip)}</Text>
        </View>
      )}
      {visible && (
        <>
          <Text style={styles.time}>{chatVideoCallTimeShowPipe(session?.durationTimestamp)}</Text>
          <VideoCallControlBar />
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  full: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.nightCard,
    overflow: 'hidden',
    outlineStyle: 'none' as 'solid',
  },
  shade: { ...across, bottom: 0, height: 360 * W },
  window: {
    position: 'absolute',
    left: 0,
    top: 0,
    borderRadius: 10 * W,
    borderWidth: 1,
    borderColor: colors.gold,
    backgroundColor: colors.night,
    overflow: 'hidden',
    touchAction: 'none',
  },
  background: { position: 'absolute', left: 0, top: 0, width: '100%', height: '100%' },
  /**
   * Moves the placeholder picture up. On short phones, the message above the buttons would otherwise cover
   * the placeholder's text.
   */
  raised: { top: '-16%', height: '116%' },
  peer: { ...across, top: 0, paddingBottom: 72 * W },
  zoomOut: { position: 'absolute', left: 16 * W },
  second: {
    position: 'absolute',
    right: 12 * W,
    borderRadius: 10 * W,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.35)',
    overflow: 'hidden',
  },
  controls: { ...across, bottom: 0, gap: 18 * W },
  tip: {
    alignSelf: 'center',
    maxWidth: '84%',
    paddingHorizontal: 18 * W,
    paddingVertical: 9 * W,
    borderRadius: 20 * W,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  tipText: { textAlign: 'center', fontSize: type.body, color: colors.nightWords },
  time: { textAlign: 'center', fontSize: type.body, fontVariant: ['tabular-nums'], color: colors.nightWords },
});
