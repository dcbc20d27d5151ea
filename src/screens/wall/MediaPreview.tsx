import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../components/Backdrop';
import { PageOverlays } from '../../components/overlay/PageOverlays';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { useIsFront } from '../../components/screen/useIsFront';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, row, Style, W } from '../../components/theme';
import { useChange } from '../../components/useChange';
import { MediaPager } from '../../components/viewer/MediaPager';
import { FileType } from '../../core/enums';
import { eventConfig } from '../../core/eventConfig';
import { type PageProps, type Routes, ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import type { WorldWallPost } from '../../models/worldWall';
import { saveToAlbum } from '../../services/media/saveToAlbum';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { dateTimeText } from '../../utils/time/dateTimeText';
import { asMember, mayLike } from '../profile/access';
import { LikeWords } from './item/WallPostLikeSummary';
import { WallPostLikeBar } from './likes/WallPostLikeBar';
import { afterDeletion, filesOf } from './pages';

type Params = Routes['MediaPreview'];

const { isIphoneX } = Style.Constants;

/** "2027-01-03 09:05", "2027年01月03日 09:05". */
function timeText(seconds: number): string {
  const [year, month, rest] = dateTimeText(seconds * 1000)
    .slice(0, -':00'.length)
    .split('-');
  return inChinese() ? `${year}年${month}月${rest.replace(' ', '日 ')}` : `${year}-${month}-${rest}`;
}

/** A full-screen pager through all pictures and videos of a list of posts. */
export default observer(function MediaPreview({ route: { params } }: PageProps<'MediaPreview'>) {
  const { canSave = true, thumbSize, cacheType } = params;
  const { posts, index, setIndex } = usePosts(params);
  const [hasBars, setHasBars] = useState(true);
  const pages = filesOf(posts);
  const page = pages[Math.min(index, pages.length - 1)];

  const offerSaving = () => {
    const isFilm = page.file.type === FileType.Video;
    const save = () => saveToAlbum(page.file.file_url, isFilm ? FileType.Video : FileType.Image);
    offer([isFilm ? 'saveVideo' : 'savePhoto', save]);
  };
  return (
    <Screen dark header={null}>
      <PageOverlays type="Praise">
        {page && (
          <MediaPager
            items={pages.map(({ file }) => file)}
            index={index}
            thumb={thumbSize}
            cacheType={cacheType}
            onChange={setIndex}
            onPress={() => setHasBars(!hasBars)}
            onLongPress={canSave ? offerSaving : undefined}
          />
        )}
        <View style={styles.edge} />
        {page && hasBars && <Bars post={page.post} place={`${page.place + 1}/${page.post.files.length}`} />}
      </PageOverlays>
    </Screen>
  );
});

/**
 * Returns the pager's own copies of the posts. Changes made elsewhere are applied to the copies, and the
 * pager closes when no post is left.
 */
function usePosts({ source, sourceIndex }: Params) {
  const screen = useScreen();
  const [posts, setPosts] = useState(source);
  const [index, setIndex] = useState(sourceIndex);
  useChange(eventConfig, 'worldWallUIEvent', (news) => {
    if (news?.type === 'changeMsg')
      setPosts((old) => old.map((post) => (post.id === news.msgId ? news.change(post) : post)));
    if (news?.type !== 'deleteMsg' || !posts.some(({ id }) => id === news.msgId)) return;
    setIndex(afterDeletion(posts, news.msgId));
    setPosts(posts.filter(({ id }) => id !== news.msgId));
  });
  const isFront = useIsFront();
  const isEmpty = !filesOf(posts).length;
  useEffect(() => {
    if (!isEmpty || !isFront) return;
    const text = { content: translate('dynamicDeleted'), btnString: translate('confirm') };
    ui.ask({ type: 3, ...text }).then(() => screen.close());
  }, [isEmpty, isFront, screen]);
  return { posts, index, setIndex };
}

const Bars = observer(({ post, place }: { post: WorldWallPost; place: string }) => {
  const { top, bottom } = useSafeAreaInsets();
  const openDetail = asMember(() => ui.openAbove('WorldWallDetailScreen', { itemId: post.id }));
  return (
    <View style={[StyleSheet.absoluteFill, styles.bars]} pointerEvents="box-none">
      <Backdrop name={isIphoneX ? 'worldWallDetailMask_x' : 'worldWallDetailMask'} stretch />
      <View>
        <Header over title={timeText(post.created_at)} />
        <Text style={[styles.place, { top }]}>{place}</Text>
      </View>
      <View style={[styles.foot, { paddingBottom: bottom + 20 * W }]}>
        {!!post.context && (
          <Text numberOfLines={3} style={styles.text}>
            {post.context}
          </Text>
        )}
        <View style={styles.row}>
          <Tap style={styles.summary} onPress={openDetail}>
            <LikeWords post={post} style={styles.likes} />
          </Tap>
          <WallPostLikeBar
            key={post.id}
            post={post}
            clickLikeCheck={mayLike}
            gotoCommentItemCallback={openDetail}
          />
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  /** The left edge of the pager, where a swipe goes back instead of turning the page. */
  edge: { position: 'absolute', top: 0, bottom: 0, left: 0, width: '6%' },
  bars: { justifyContent: 'space-between' },
  place: {
    position: 'absolute',
    right: 16 * W,
    lineHeight: 44 * W,
    fontSize: 14 * W,
    color: colors.nightWords,
  },
  foot: { paddingHorizontal: 16 * W, rowGap: 12 * W },
  text: { fontSize: 15 * W, lineHeight: 21 * W, color: colors.nightWords },
  row: { ...row, justifyContent: 'space-between', columnGap: 16 * W },
  summary: { ...row, flexShrink: 1, columnGap: 6 * W },
  likes: { fontSize: 13 * W, color: colors.nightSoftWords },
});
