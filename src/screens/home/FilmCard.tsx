import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { ProgressLine } from '../../components/ProgressLine';
import { Tap } from '../../components/Tap';
import { across, Style, W } from '../../components/theme';
import { BreathingPlayButton } from '../../components/video/BreathingPlayButton';
import { RemoteVideo } from '../../components/video/RemoteVideo';
import { useForcedPause } from '../../components/video/useForcedPause';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { VideoHandle } from '../../platform/video/types';
import { CardFrame, CardPicture, type CardProps } from './CardFrame';

const { windowWidth, isIos } = Style.Constants;
/**
 * How many neighbouring cards load their video in advance. Android phones can only hold one player at a time.
 */
const preloadDistance = isIos ? 1 : 0;

interface Film {
  paused: boolean;
  loaded: boolean;
  time: number;
  duration: number;
}

const change = (film: Film, change: Partial<Film>) => runInAction(() => Object.assign(film, change));

/** A card with the member's verification video, which plays while the card is in view. */
export function FilmCard(props: CardProps) {
  const [film] = useState((): Film => {
    const { homeTabStore } = createStores();
    const { tab, card } = props;
    const plays = homeTabStore.isPlaying(tab, card.user_id) && homeTabStore.result[tab].autoPlay;
    return observable({ paused: !plays, loaded: false, time: 0, duration: 0 });
  });
  // `FilmPicture` and `PlayButton` observe the video's state themselves, so that the card isn't rerendered
  // while the video plays.
  return (
    <CardFrame
      {...props}
      picture={<FilmPicture {...props} film={film} />}
      control={<PlayButton film={film} />}
    />
  );
}

const FilmPicture = observer(({ tab, card, index, film }: CardProps & { film: Film }) => {
  const { homeTabStore } = createStores();
  const mayPlay = homeTabStore.isPlaying(tab, card.user_id);
  const { paused, loaded } = film;
  const player = useRef<VideoHandle>(null);

  const known = useRef(mayPlay);
  useEffect(() => {
    if (known.current !== mayPlay) change(film, { paused: !mayPlay });
    known.current = mayPlay;
  }, [film, mayPlay]);
  useForcedPause(() => change(film, { paused: true }));

  const rewind = () => {
    player.current?.seek(0);
    change(film, { paused: true, time: 0 });
  };
  return (
    <>
      {Math.abs(index - homeTabStore.result[tab].index) <= preloadDistance && (
        <CardPicture uri={card.certify_video?.thumb ?? card.avatar}>
          <RemoteVideo
            ref={player}
            uri={card.certify_video?.video}
            paused={paused}
            fit="contain"
            style={styles.film}
            onReady={() => change(film, { loaded: true })}
            onLoad={(duration) => change(film, { duration })}
            onProgress={(time) => change(film, { time })}
            onEnd={rewind}
          />
        </CardPicture>
      )}
      {(paused || !loaded) && <CardPicture uri={card.avatar} />}
      <FilmProgress film={film} />
    </>
  );
});

const PlayButton = observer(({ film }: { film: Film }) => {
  const { paused, loaded } = film;
  return (
    <Tap
      label={translate(paused ? 'playVideo' : 'pauseVideo')}
      onPress={() => change(film, { paused: !paused })}
    >
      {!paused && !loaded ? (
        <BreathingPlayButton picture="icon_play" size={40 * W} />
      ) : (
        <Picture name={paused ? 'icon_play' : 'icon_pause'} size={40 * W} />
      )}
    </Tap>
  );
});

const FilmProgress = observer(({ film: { time, duration } }: { film: Film }) => (
  <View style={styles.progress} pointerEvents="none">
    <ProgressLine
      width={windowWidth}
      showBackgroundImage={false}
      progress={time > 0 && duration ? Math.ceil((time / duration) * 100) : 0}
      duration={Math.floor(20 * duration)}
    />
  </View>
));

const styles = StyleSheet.create({
  film: { ...StyleSheet.absoluteFill, backgroundColor: 'transparent' }, // shows the blurred picture behind it
  progress: { ...across, bottom: 42 * W },
});
