import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { RecommendedUser } from '../../../api/userApi';
import { Button } from '../../../components/Button';
import { LoadingLayer } from '../../../components/LoadingBox';
import { LocalPicture, Picture, type PictureName } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useWhileFront } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { centred, colors, row, Style, type, W } from '../../../components/theme';
import { useOnOpen } from '../../../components/useOnOpen';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { getGeoLocation } from '../../../services/place/geoLocation';
import { type Judgement, judge, loadLiked, loadRecommended } from '../likes';
import { LikedCountHeader } from './LikedCountHeader';
import { card, RecommendCard } from './RecommendCard';
import { cardsShown, useCardStack } from './useCardStack';

const { windowWidth, windowHeight, isIphoneX, isAndroidLong } = Style.Constants;

const buttons: [kind: Judgement, picture: PictureName, caption: TextKey][] = [
  ['unlike', 'choose_girl_card_unlike', 'ignore'],
  ['like', 'choose_girl_card_like', 'interested'],
];

/** Shows a new man one woman after the other, until he has picked ten. */
export default observer(function ChooseGirlCardScreen({ route }: PageProps<'ChooseGirlCardScreen'>) {
  const { top, bottom } = useSafeAreaInsets();
  const [girls, setGirls] = useState<RecommendedUser[]>([]);
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [intro, setIntro] = useState(route.params?.first ?? false);
  const [front, setFront] = useState(true);
  const done = useRef(false);
  useWhileFront(() => {
    setFront(!done.current);
    return () => setFront(false);
  });

  const load = async () => {
    setState('loading');
    try {
      const [list] = await Promise.all([loadRecommended(), loadLiked()]);
      setGirls(list);
      setState('ready');
      if (!list.length) ui.toast(translate('noNewUser'));
    } catch {
      setState('failed');
    }
  };
  useOnOpen(() => {
    load();
    // Load again when the location is known, because women nearby come first.
    getGeoLocation(({ user_info }) => {
      createStores().selfStore.updateUserInfo(user_info);
      load();
    }).catch(() => {});
  });

  const choose = async (kind: Judgement) => {
    if (!(await judge(girls[0], kind))) return;
    done.current = true;
    setFront(false);
  };
  const drop = () => {
    setGirls((old) => old.slice(1));
    if (girls.length === 1) load();
  };
  const stack = useCardStack(girls[0]?.user_id, choose, drop);

  const empty = state !== 'loading' && (state === 'failed' || !girls.length);
  return (
    <Screen header={null} dark backdrop="worldWallBg">
      <View style={[styles.page, { paddingTop: top + 20 * W, paddingBottom: bottom + 16 * W }]}>
        <LikedCountHeader />
        {empty ? (
          <Nobody offline={state === 'failed'} onRetry={load} />
        ) : (
          <>
            <View style={styles.stack} {...stack.pan}>
              {girls
                .slice(0, cardsShown)
                .map((girl, index) => (
                  <Animated.View
                    key={girl.user_id}
                    aria-hidden={index > 0}
                    style={[styles.card, stack.styles[index]]}
                  >
                    <RecommendCard
                      girl={girl}
                      active={index === 0 && front && !intro}
                      like={index === 0 ? stack.stamps.like : undefined}
                      unlike={index === 0 ? stack.stamps.unlike : undefined}
                      onPhotos={() => ui.open('RegisterHomePage', { userID: girl.user_id })}
                    />
                  </Animated.View>
                ))
                .reverse()}
            </View>
            <View style={styles.buttons}>
              {buttons.map(([kind, picture, caption]) => (
                <Tap key={kind} onPress={() => stack.remove(kind)} style={styles.button}>
                  <Animated.View style={[styles.face, { transform: [{ scale: stack.scales[kind] }] }]}>
                    <Picture name={picture} height={48 * W} />
                  </Animated.View>
                  <Text style={styles.caption}>{translate(caption)}</Text>
                </Tap>
              ))}
            </View>
          </>
        )}
      </View>
      <LoadingLayer loading={state === 'loading'} />
      {intro && (
        <Tap
          label={translate('Iknow2')}
          hitSlop={0}
          style={StyleSheet.absoluteFill}
          onPress={() => setIntro(false)}
        >
          <LocalPicture
            name={isIphoneX || isAndroidLong ? 'select_girl_intro_iphonex' : 'select_girl_intro'}
            width={windowWidth}
            height={windowHeight}
            resizeMode="cover"
          />
        </Tap>
      )}
    </Screen>
  );
});

/** Shown when all cards have been seen, or none could be loaded. */
const Nobody = observer(({ offline, onRetry }: { offline: boolean; onRetry: () => void }) => (
  <View style={styles.nobody}>
    <Picture name={offline ? 'network_error' : 'no_more_user'} size={150 * W} />
    <Text style={styles.nobodyText}>
      {translate(offline ? 'internetConnectionIsNotGood' : 'thereAreNoOtherGirls')}
    </Text>
    <Text style={styles.nobodyText}>
      {translate(offline ? 'pleaseCheckTheInternetAndRetry' : 'youCanChooseAfterMoreUsersEntered')}
    </Text>
    <Button
      dark
      text={translate(offline ? 'newRetry' : 'viewMoreGirls')}
      onPress={onRetry}
      style={styles.retry}
    />
  </View>
));

const styles = StyleSheet.create({
  page: { flex: 1 },
  stack: { ...card, marginTop: 16 * W, alignSelf: 'center', touchAction: 'none' },
  card: { position: 'absolute', top: 0, left: 0 },
  buttons: {
    ...row,
    flex: 1,
    width: windowWidth - 120 * W,
    alignSelf: 'center',
    justifyContent: 'space-between',
  },
  button: { minWidth: 72 * W, alignItems: 'center', gap: 8 * W },
  face: { height: 48 * W, justifyContent: 'center' },
  caption: { fontSize: type.small, color: colors.nightSoftWords },
  nobody: { ...centred, flex: 1, paddingHorizontal: 32 * W },
  nobodyText: { marginTop: 8 * W, fontSize: type.body, textAlign: 'center', color: colors.nightSoftWords },
  retry: { alignSelf: 'stretch', marginTop: 32 * W },
});
