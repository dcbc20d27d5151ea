import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { Field } from '../../components/form/Field';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, W } from '../../components/theme';
import { usePageFiles } from '../../components/usePageFiles';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { handleVideoCallError } from '../../services/call/handleVideoCallError';
import { confirmDiscard } from '../../services/overlay/leaving';
import { getGeoLocation } from '../../services/place/geoLocation';
import { payButton } from '../../services/spending/checking';
import { type PostMedia, post } from '../../services/world/worldWallService';
import { ComposerPage } from './composer/ComposerPage';
import { moved } from './composer/order';
import { publish } from './composer/publish';
import { SortableGrid } from './composer/SortableGrid';
import { mostPhotos, pickPhotos, type Sources } from './newPost';
import { placeText } from './place/placeText';

const longestFilm = 60_000;
const cell = 105 * W;

interface Props extends PageProps<'SendWorldWallScreen2'> {
  /** Returns the new order when a photo is dragged onto the place of another. */
  arranged?: typeof moved;
}

/** The page that composes a post. It is opened with the pictures or the video already picked. */
export default observer(function SendWorldWallScreen2({ route: { params }, arranged = moved }: Props) {
  const film = params.type === 'video' ? params.sources[0] : undefined;
  const [photos, setPhotos] = useState(params.type === 'photos' ? params.sources : []);
  const [text, setText] = useState('');
  /**
   * "asked" while the member confirms the price; "left" once the post is being sent, when leaving the page
   * loses nothing any more.
   */
  const [sending, setSending] = useState<'asked' | 'left'>();
  const field = useRef<TextInput>(null);
  const files = film ? [film[0], film[1]] : photos;
  const isBegun = sending !== 'left' && (text.trim() !== '' || (!film && photos !== params.sources));
  const screen = useScreen();
  const { whileSending } = usePageFiles(files);
  usePlaceOfPhone();

  const send = async () => {
    if (!files.length) return ui.toast(translate('onePhotoAtLeast'));
    setSending('asked');
    const media: PostMedia = film ? { film: [film[0], film[1], Math.min(film[2], longestFilm)] } : { photos };
    if (await whileSending(() => publish(text, media, () => setSending('left')))) screen.close();
    else setSending(undefined);
  };
  const add = async () => {
    if (handleVideoCallError()) return;
    const more = await pickPhotos(mostPhotos - photos.length);
    setPhotos((old) => [...old, ...more]);
  };
  const preview = (index: number) => {
    field.current?.blur();
    ui.openAbove('AlbumPreview', { imageArr: photos.map((url) => ({ url })), index, hideMenu: true });
  };

  const button = payButton(post, translate('post'), sending !== undefined);
  return (
    <ComposerPage
      heading={translate('postMoment')}
      question={isBegun && confirmDiscard}
      right={{
        text: button.text,
        gold: files.length > 0,
        view: <PostWord text={button.text} isReady={files.length > 0 && !button.disabled} />,
        onPress: send,
      }}
    >
      <Field
        ref={field}
        autoFocus
        multiline
        maxLength={1000}
        placeholder={translate('saySomething')}
        value={text}
        onChangeText={setText}
        style={styles.field}
      />
      {film ? (
        <Film film={film} beforeOpen={() => field.current?.blur()} />
      ) : (
        <SortableGrid
          items={photos}
          cell={cell}
          columns={3}
          onMove={(from, to) => setPhotos((old) => arranged(old, from, to))}
          onPress={preview}
          render={(photo, index) => (
            <Photo
              path={photo}
              number={index + 1}
              onDelete={() => setPhotos((old) => old.filter((_, at) => at !== index))}
            />
          )}
          last={
            photos.length < mostPhotos && (
              <Tap label={translate('choosePhoto')} rest={1000} style={styles.add} onPress={add}>
                <Picture name="worldwall_add_grey_icon" />
              </Tap>
            )
          }
        />
      )}
      <PlaceRow />
    </ComposerPage>
  );
});

/** Suggests the city of the phone's location for a new post. The chosen place is discarded with the page. */
function usePlaceOfPhone(): void {
  const { worldWallPositionStore: place } = createStores();
  useEffect(() => {
    let isOpen = true;
    getGeoLocation(({ user_info }) => isOpen && place.suggestCity(user_info.city ?? undefined));
    return () => {
      isOpen = false;
      place.forget();
    };
  }, [place]);
}

const PostWord = ({ text, isReady }: { text: string; isReady: boolean }) => (
  <Text style={[styles.post, !isReady && styles.notYet]}>{text}</Text>
);

const Photo = ({ path, number, onDelete }: { path: string; number: number; onDelete: () => void }) => (
  <View style={styles.cell}>
    <View style={styles.photo} pointerEvents="none">
      <RemotePicture uri={path} alt={`${translate('photo1')} ${number}`} style={styles.photo} />
    </View>
    <Tap label={`${translate('delete')} ${number}`} style={styles.delete} onPress={onDelete}>
      <Picture name="worldWallImageDelete" />
    </Tap>
  </View>
);

const Film = ({
  film: [videoUrl, poster],
  beforeOpen,
}: {
  film: Sources['sources'][0] & object;
  beforeOpen: () => void;
}) => (
  <Tap
    label={translate('playVideo')}
    rest={1000}
    style={styles.film}
    onPress={() => {
      beforeOpen();
      ui.open('VideoPreviewProgress', { videoUrl, firstFrameImg: poster, canSave: false });
    }}
  >
    <RemotePicture uri={poster} style={styles.photo} />
    <View style={styles.play}>
      <Picture name="worldwall_video_play_white_icon" size={36 * W} />
    </View>
  </Tap>
);

const PlaceRow = observer(() => {
  const { city, position } = createStores().worldWallPositionStore;
  return (
    <Tap rest={1000} style={styles.place} onPress={() => ui.open('ChoosePositionScreen', { city })}>
      <Picture name={city || position ? 'worldwall_location_gold_icon' : 'worldwall_location_black_icon'} />
      <Text numberOfLines={1} style={styles.placeText}>
        {placeText(city, position)}
      </Text>
      <Picture name="icon_grey_right" />
    </Tap>
  );
});

const gap = 5 * W;

const styles = StyleSheet.create({
  post: { fontSize: 16 * W, fontWeight: '600', color: colors.words },
  notYet: { color: colors.softWords },
  field: { height: 110 * W, marginBottom: 14 * W, fontSize: 16 * W, lineHeight: 23 * W },
  cell: { flex: 1, padding: gap },
  film: { width: cell, height: cell, padding: gap },
  photo: { flex: 1, borderRadius: 3 },
  delete: { position: 'absolute', top: gap, right: gap },
  add: { ...centred, flex: 1, margin: gap, borderWidth: 1, borderRadius: 3, borderColor: colors.line },
  play: { ...centred, ...StyleSheet.absoluteFill },
  place: {
    ...row,
    height: 56 * W,
    columnGap: 10 * W,
    marginTop: 16 * W,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: colors.line,
  },
  placeText: { flex: 1, fontSize: 15 * W, color: colors.words },
});
