import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { RowList } from '../../../components/list/RowList';
import { Picture } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { LoadingPage } from '../../../components/screen/LoadingPage';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, row, Style, type } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { config } from '../../../core/config';
import { FileCacheType, FileType } from '../../../core/enums';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ChatContentType } from '../../../models/chat/enums';
import { chatBaseService } from '../../../services/chat/chatBaseService';
import type { ChatStore } from '../../../stores/chat/ChatStore';
import { clockText } from '../../../utils/time/durations';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { fullSizeSource, thumbnailSource } from '../message/sources';
import { type AlbumRow, type Medium, mediaOf, rowsOf } from './months';

const gap = 3;
const cell = Math.floor((Style.Constants.windowWidth - 5 * gap) / 4);
const labelHeight = 26;

/** Returns the height of a row before it is rendered, so that the album can open at its end. */
const heightOf = (row: AlbumRow) => ('month' in row ? labelHeight : cell + gap);

function placesOf(rows: AlbumRow[]) {
  let offset = 0;
  return rows.map((row, index) => {
    const length = heightOf(row);
    const place = { index, length, offset };
    offset += length;
    return place;
  });
}

function itemOf(medium: Medium) {
  const { id, createTime: created_at } = medium;
  const { width, height } = medium.content;
  const common = { id, file_id: '', width, height, created_at };
  if (medium.contentType === ChatContentType.Image) {
    const { originUrl: url, originPath: path, fileType } = medium.content;
    return { ...common, type: FileType.Image, fileType, file_url: fullSizeSource({ url, path }) };
  }
  const { videoUrl: url, videoPath: path, posterUrl, posterPath, duration = 0 } = medium.content;
  const thumb_file_url = fullSizeSource({ url: posterUrl, path: posterPath });
  return {
    ...common,
    type: FileType.Video,
    duration,
    file_url: fullSizeSource({ url, path }),
    thumb_file_url,
  };
}

function open(chatStore: ChatStore, media: Medium[], touched: Medium): void {
  const preview = {
    chatStore,
    source: media.map(itemOf),
    sourceIndex: media.indexOf(touched),
    thumbSize: config.imgSize.worldWallThumbScaleSize_102_102,
    cacheType: FileCacheType.Common,
  };
  ui.open('ImageVideoPreviewScreen', preview);
}

/**
 * All pictures and videos of a conversation, grouped by month. It opens at the newest ones, at the bottom.
 */
export default observer(function VideoImageListScreen({
  route: { params },
}: PageProps<'VideoImageListScreen'>) {
  const { chatStore } = params;
  const [sent, failure, again] = useLoaded(
    async () => mediaOf((await chatBaseService.getImageAndVideoChatList(chatStore, 0, -1)).list),
    [chatStore],
  );

  const { gone } = chatStore;
  const media = useMemo(() => sent?.filter(({ id }) => !gone.has(id)), [sent, gone]);
  const thisMonth = translate('nowMonth');
  const rows = useMemo(() => rowsOf(media ?? [], TimeUtils.now(), thisMonth), [media, thisMonth]);
  const places = useMemo(() => placesOf(rows), [rows]);
  const [room, setRoom] = useState(0);
  const { offset = 0, length = 0 } = places.at(-1) ?? {};
  // Start at the last row only if the album is longer than the screen. A shorter one can't scroll, and its
  // first rows would be missing.
  const isLong = offset + length > room;
  if (!media) return <LoadingPage dark failure={failure} onRetry={again} />;
  return (
    <Screen dark title={translate('chatPhoto')}>
      <View style={styles.page} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}>
        {rows.length > 0 && room > 0 && (
          <RowList
            data={rows}
            keyExtractor={({ id }) => id}
            getItemLayout={(_, index) => places[index]}
            initialScrollIndex={isLong ? rows.length - 1 : 0}
            stickyHeaderIndices={rows.flatMap((row, index) => ('month' in row ? [index] : []))}
            showsVerticalScrollIndicator={false}
            renderItem={({ item }) =>
              'month' in item ? (
                <Text role="heading" style={styles.label}>
                  {item.month}
                </Text>
              ) : (
                <View style={styles.row}>
                  {item.media.map((medium) => (
                    <Cell key={medium.id} medium={medium} onPress={() => open(chatStore, media, medium)} />
                  ))}
                </View>
              )
            }
          />
        )}
      </View>
    </Screen>
  );
});

const Cell = observer(({ medium, onPress }: { medium: Medium; onPress: () => void }) => {
  const film = medium.contentType === ChatContentType.Video ? medium.content : undefined;
  const picture = medium.contentType === ChatContentType.Image ? medium.content : undefined;
  const source = film
    ? { path: film.posterPath, url: film.posterUrl }
    : { path: picture?.thumbnailPath, url: picture?.thumbnailUrl };
  return (
    <Tap
      rest={1000}
      label={translate(film ? 'videoMsgType' : 'photoMegType')}
      onPress={onPress}
      style={styles.cell}
    >
      <RemotePicture
        uri={thumbnailSource(source)}
        cacheType={FileCacheType.Common}
        autoplay={false}
        style={[StyleSheet.absoluteFill, styles.waiting]}
      />
      {film && (
        <View style={styles.foot}>
          <Picture name="listVideoIcon" width={16} height={10} />
          <Text style={styles.length}>{clockText(Math.floor((film.duration ?? 0) / 1000))}</Text>
        </View>
      )}
    </Tap>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  label: {
    height: labelHeight,
    paddingLeft: 9,
    paddingTop: 5,
    fontSize: type.fine,
    color: colors.words,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
  row: { height: cell + gap, flexDirection: 'row', columnGap: gap, paddingLeft: gap },
  cell: { width: cell, height: cell, overflow: 'hidden' },
  waiting: { backgroundColor: colors.card },
  foot: { ...row, position: 'absolute', left: 6, right: 6, bottom: 3, justifyContent: 'space-between' },
  length: { fontSize: type.tiny, color: colors.nightWords, textShadow: '0 0 3px rgba(0,0,0,0.8)' },
});
