import { observer } from 'mobx-react-lite';
import { useContext, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors, row, type, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { isolated } from '../../../i18n/isolated';
import { translate } from '../../../i18n/translate';
import { type CommentDetail, isPendingComment, type WorldWallPost } from '../../../models/worldWall';
import { isMe } from '../../../services/user/isMe';
import type { PostRef } from '../../../services/world/wallPosts';
import { worldWallMsgCenterTimeshowPipe } from '../../../utils/time/calendar';
import { PostHostContext } from '../PostHost';
import { WallActionWrap } from './WallActionWrap';
import { useTranslation, WallTranslationView, wordActions } from './WallTranslationView';

const deleted = -1;

export function WallPostCommentList({ post: { id, user, comments } }: { post: WorldWallPost }) {
  const { isDetail } = useContext(PostHostContext)!;
  // Keep the same `post` object when a comment is added, so that the other comments aren't rendered again.
  const post = useMemo(() => ({ id, user }), [id, user]);
  return (
    comments.length > 0 && (
      <View style={isDetail ? styles.rows : styles.lines}>
        {comments.map((comment) => (
          <Comment key={comment.id} post={post} comment={comment} />
        ))}
      </View>
    )
  );
}

const Comment = observer(({ post, comment }: { post: PostRef; comment: CommentDetail }) => {
  const { isDetail, touchComment, deleteComment, openHomePage } = useContext(PostHostContext)!;
  const { user, informed_user: answered, context } = comment;
  const translation = useTranslation(context);
  const isOwn = isMe(user.id);
  const menu = () => {
    const actions = wordActions(context, translation);
    if (isOwn) actions.push({ text: translate('delete'), run: () => deleteComment(post, comment) });
    return actions;
  };

  const name = ({ id, nickname }: CommentDetail['user']) => (
    <Text role="link" style={styles.name} onPress={() => openHomePage(id)}>
      {isolated(nickname)}
    </Text>
  );
  const reply = answered && (
    <Text>
      {`${translate('symbolReply')} `}
      {name(answered)}
    </Text>
  );
  const words = comment.status === deleted ? translate('commentDeleted') : context;
  const wrap = { menu, onPress: () => touchComment(post, comment) };
  const below = <WallTranslationView translation={translation} textStyle={styles.translated} />;
  const waits = isPendingComment(comment) && styles.waits;
  if (!isDetail)
    return (
      <View style={waits}>
        <WallActionWrap {...wrap}>
          <Text numberOfLines={20} style={styles.text}>
            {name(user)}
            {reply && ' '}
            {reply}
            {`: ${words}`}
          </Text>
        </WallActionWrap>
        {below}
      </View>
    );
  return (
    <View style={[styles.row, waits]}>
      <UserAvatar user={user} size={30 * W} onPress={() => openHomePage(user.id)} />
      <View style={styles.column}>
        <WallActionWrap {...wrap}>
          <View style={styles.head}>
            <Text numberOfLines={1} style={styles.shrinks}>
              {name(user)}
            </Text>
            <Text style={styles.time}>{worldWallMsgCenterTimeshowPipe(comment.created_at)}</Text>
          </View>
          <Text style={styles.text}>
            {reply}
            {reply && '：'}
            {words}
          </Text>
        </WallActionWrap>
        {below}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  lines: { rowGap: 5 * W },
  rows: { rowGap: 14 * W },
  row: { flexDirection: 'row', columnGap: 10 * W },
  waits: { opacity: 0.5, pointerEvents: 'none' },
  column: { flex: 1, rowGap: 3 * W },
  head: { ...row, justifyContent: 'space-between', columnGap: 8 * W },
  shrinks: { flexShrink: 1, fontSize: 13 * W },
  time: { fontSize: type.tiny, color: colors.softWords },
  text: { fontSize: 13 * W, lineHeight: 19 * W, color: colors.words },
  name: { fontWeight: '600', color: colors.goldInk },
  translated: { fontSize: type.fine, lineHeight: 17 * W, color: colors.softWords },
});
