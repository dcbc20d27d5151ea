import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { ProgressLine } from '../../components/ProgressLine';
import { Tap } from '../../components/Tap';
import { Style, W } from '../../components/theme';
import { BreathingPlayButton } from '../../components/video/BreathingPlayButton';
import { RemoteVideo } from '../../components/video/RemoteVideo';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import type { VideoHandle } from '../../platform/video/types';
import { CardFrame, CardPicture, type CardProps } from './CardFrame';

const { windowWidth, isIos } = Style.Constants;
/** iOS may load the films of the cards beside ahead; Android phones hold one player at a time. */
const ahead = isIos ? 1 : 0;

/** The film in which a member shows herself. It plays while its card is what the member looks at. */
export const FilmCard = observer((props: CardProps) => {
  const { tab, card, index } = props;
  const { homeTabStore, renderStore } = createStores();
  const feed = homeTabStore.result[tab];
  const mayPlay = homeTabStore.isPlaying(tab, card.user_id);
  const { pauseVideoByForce } = renderStore;

  const [paused, setPaused] = useState(!(mayPlay && feed.autoPlay));
  const [loaded, setLoaded] = useState(false);
  const [place] = useState(() => observable({ time: 0, duration: 0 }));
  const player = useRef<VideoHandle>(null);
  const setPlace = (change: Partial<typeof place>) => runInAction(() => Object.assign(place, change));

  const known = useRef(mayPlay);
  useEffect(() => {
    if (known.current !== mayPlay) setPaused(!mayPlay);
    known.current = mayPlay;
  }, [mayPlay]);
  useEffect(() => {
    if (pauseVideoByForce) setPaused(true); // it stays so until the member plays it again
  }, [pauseVideoByForce]);

  const rewind = () => {
    setPaused(true);
    player.current?.seek(0);
    setPlace({ time: 0 });
  };

  const isLoading = !paused && !loaded;
  const film = (
    <>
      {Math.abs(index - feed.index) <= ahead && (
        <>
          <CardPicture uri={card.certify_video?.thumb ?? card.avatar} />
          <RemoteVideo
            ref={player}
            uri={card.certify_video?.video}
            paused={paused}
            fit="contain"
            style={styles.film}
            onReady={() => setLoaded(true)}
            onLoad={(duration) => setPlace({ duration })}
            onProgress={(time) => setPlace({ time })}
            onEnd={rewind}
          />
        </>
      )}
      {(paused || !loaded) && <CardPicture uri={card.avatar} />}
      <FilmProgress place={place} />
    </>
  );
  const control = (
    <Tap label={translate(paused ? 'playVideo' : 'pauseVideo')} onPress={() => setPaused(!paused)}>
      {isLoading ? (
        <BreathingPlayButton picture="icon_play" size={40 * W} />
      ) : (
        <Picture name={paused ? 'icon_play' : 'icon_pause'} size={40 * W} />
      )}
    </Tap>
  );
  return <CardFrame {...props} picture={film} control={control} />;
});

/** Drawn by itself: the card isn't drawn again while its film runs. */
const FilmProgress = observer(
  ({ place: { time, duration } }: { place: { time: number; duration: number } }) => (
    <View style={styles.progress} pointerEvents="none">
      <ProgressLine
        width={windowWidth}
        showBackgroundImage={false}
        progress={time > 0 && duration ? Math.ceil((time / duration) * 100) : 0}
        duration={Math.floor(20 * duration)}
      />
    </View>
  ),
);

const styles = StyleSheet.create({
  film: { ...StyleSheet.absoluteFill, backgroundColor: 'transparent' }, // its own colours go on around it
  progress: { position: 'absolute', left: 0, right: 0, bottom: 42 * W },
});
