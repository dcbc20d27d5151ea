import { observer } from 'mobx-react-lite';
import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ProgressLine } from '../../../components/ProgressLine';
import { Tap } from '../../../components/Tap';
import { colors, hairline, row, type, W } from '../../../components/theme';
import { FileType } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import type { WallFile, WorldWallPost } from '../../../models/worldWall';
import { isMe } from '../../../services/user/isMe';
import { getCity } from '../../../utils/place/getCity';
import { worldWallItemTimeshowPipe } from '../../../utils/time/calendar';
import { WallPostLikeBar } from '../likes/WallPostLikeBar';
import { PostHostContext } from '../PostHost';
import { LikersRow } from './LikersRow';
import { useFiles } from './useFiles';
import { WallPostCommentList } from './WallPostCommentList';
import { WallPostLikeSummary } from './WallPostLikeSummary';
import { mediaWidth, WallPostMediaGrid } from './WallPostMediaGrid';
import { WorldWallAutoplayVideoComponent } from './WorldWallAutoplayVideoComponent';

interface Props {
  post: WorldWallPost;
  index: number;
  /** The width available for the photos. */
  width?: number;
}

/** Everything below a post's text: files, likes and comments. All pages with posts share it. */
export const WallPostBody = observer(({ post, index, width = mediaWidth }: Props) => {
  const host = useContext(PostHostContext)!;
  const { files, progress, isLost } = useFiles(post);
  const { like_num = 0, comments, user } = post;
  const isOwn = isMe(user.id);
  const place = [post.city && getCity(post.city), post.location].filter(Boolean).join('·');
  const openFile = (at: number) => host.openFile({ ...post, files }, at);
  const hasLikers = host.isDetail && isOwn && !!post.likes?.length;
  return (
    <View>
      {files.length > 0 && (
        <View style={styles.media}>
          <Media files={files} postId={post.id} {...{ index, width, openFile }} />
          {progress !== undefined && (
            <View style={styles.progress}>
              <ProgressLine progress={progress * 100} width={width} duration={250} />
            </View>
          )}
        </View>
      )}
      {!!place && (
        <Text numberOfLines={1} style={styles.place}>
          {place}
        </Text>
      )}
      <View style={styles.foot}>
        {isLost ? (
          <Text style={styles.lost}>{translate('uploadedFailed')}</Text>
        ) : (
          <Text style={styles.time}>{worldWallItemTimeshowPipe(post.created_at)}</Text>
        )}
        {isOwn && (
          <Tap onPress={() => host.deletePost(post)}>
            <Text style={styles.delete}>{translate('delete')}</Text>
          </Tap>
        )}
        <View style={styles.space} />
        <WallPostLikeBar
          post={post}
          clickLikeCheck={host.likeCheck}
          gotoCommentItemCallback={() => host.comment(post)}
        />
      </View>
      {(like_num > 0 || comments.length > 0) && (
        <View style={styles.box}>
          <View style={styles.pointer} />
          {hasLikers ? (
            <LikersRow likes={post.likes!} goToHomeCallback={host.openHomePage} />
          ) : (
            <WallPostLikeSummary post={post} />
          )}
          {like_num > 0 && comments.length > 0 && <View style={styles.line} />}
          <WallPostCommentList post={post} />
        </View>
      )}
    </View>
  );
});

interface MediaProps {
  files: WallFile[];
  postId: string;
  index: number;
  width: number;
  openFile: (at: number) => void;
}

const Media = ({ files, postId, index, width, openFile }: MediaProps) =>
  files.length === 1 && files[0].type === FileType.Video ? (
    <WorldWallAutoplayVideoComponent file={files[0]} index={index} videoClickCallback={openFile} />
  ) : (
    <WallPostMediaGrid files={files} worldWallId={postId} width={width} imageClickCallback={openFile} />
  );

const styles = StyleSheet.create({
  media: { marginTop: 10 * W },
  progress: { position: 'absolute', top: '100%', marginTop: 3 },
  place: { marginTop: 10 * W, fontSize: type.fine, color: colors.gold },
  foot: { ...row, minHeight: 24 * W, marginTop: 8 * W, columnGap: 10 * W },
  time: { fontSize: type.fine, color: '#A5A5A5' },
  lost: { fontSize: type.fine, color: colors.danger },
  delete: { fontSize: type.fine, color: colors.gold },
  space: { flex: 1 },
  box: { marginTop: 12 * W, padding: 12 * W, rowGap: 8 * W, borderRadius: 2, backgroundColor: colors.page },
  pointer: {
    position: 'absolute',
    top: -4 * W,
    left: 14 * W,
    width: 8 * W,
    height: 8 * W,
    transform: [{ rotate: '45deg' }],
    backgroundColor: colors.page,
  },
  line: { borderTopWidth: hairline, borderTopColor: colors.off },
});
