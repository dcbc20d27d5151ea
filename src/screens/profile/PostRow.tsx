import { observer } from 'mobx-react-lite';
import { createContext, useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { config } from '../../core/config';
import { FileType } from '../../core/enums';
import { translate } from '../../i18n/translate';
import type { CommentDetail, WallFile, WorldWallPost } from '../../models/worldWall';
import { getCity } from '../../utils/place/getCity';
import { fromNow } from '../../utils/time/dateLocale';

/** What the page does for its posts. */
export interface PostHost {
  isSelf: boolean;
  openFile(post: WorldWallPost, index: number): void;
  comment(post: WorldWallPost): void;
  touchComment(post: WorldWallPost, comment: CommentDetail): void;
  remove(post: WorldWallPost): void;
}

export const PostHostContext = createContext<PostHost | undefined>(undefined);

/** One of a member's posts, on the member's own page. */
export const PostRow = observer(({ item: post }: { item: WorldWallPost }) => {
  const host = useContext(PostHostContext)!;
  const { context, files, city, location, comments, created_at } = post;
  const place = [city && getCity(city), location].filter(Boolean).join('·');
  const likes = post.like_num ?? 0;
  return (
    <View style={styles.post}>
      {!!context && (
        <Text numberOfLines={3} style={styles.text}>
          {context}
        </Text>
      )}
      {files.length > 0 && (
        <View style={styles.files}>
          {files.map((file, index) => (
            <File
              key={file.file_url}
              file={file}
              alone={files.length === 1}
              onPress={() => host.openFile(post, index)}
            />
          ))}
        </View>
      )}
      {!!place && <Text style={styles.place}>{place}</Text>}
      <View style={styles.foot}>
        <Text style={styles.time}>{fromNow(created_at * 1000)}</Text>
        {host.isSelf && (
          <Tap onPress={() => host.remove(post)}>
            <Text style={styles.delete}>{translate('delete')}</Text>
          </Tap>
        )}
        <View style={styles.space} />
        <Tap label={translate('comment').trim()} onPress={() => host.comment(post)}>
          <Picture name="worldwall_chat_white_icon" />
        </Tap>
      </View>
      {(likes > 0 || comments.length > 0) && (
        <View style={styles.box}>
          {likes > 0 && (
            <View style={styles.likes}>
              <Picture name="worldwall_like_gold_outline_icon" />
              <Text style={styles.count}>{likes}</Text>
            </View>
          )}
          {comments.map((comment) => (
            <Comment key={comment.id} comment={comment} onPress={() => host.touchComment(post, comment)} />
          ))}
        </View>
      )}
    </View>
  );
});

const File = ({ file, alone, onPress }: { file: WallFile; alone: boolean; onPress: () => void }) => {
  const isFilm = file.type === FileType.Video;
  return (
    <Tap label={translate(isFilm ? 'video' : 'photo1')} hitSlop={0} onPress={onPress}>
      <RemotePicture
        uri={isFilm ? file.thumb_file_url : file.file_url}
        thumb={config.imgSize.worldWallImgScaleSize}
        style={alone ? styles.single : styles.tile}
      />
      {isFilm && (
        <View style={styles.play}>
          <Picture name="worldwall_video_play_white_icon" />
        </View>
      )}
    </Tap>
  );
};

const Comment = ({ comment, onPress }: { comment: CommentDetail; onPress: () => void }) => {
  const { user, informed_user: answered, context } = comment;
  return (
    <Tap hitSlop={0} onPress={onPress}>
      <Text style={styles.comment}>
        <Text style={styles.name}>{user.nickname}</Text>
        {answered && (
          <>
            {` ${translate('symbolReply')} `}
            <Text style={styles.name}>{answered.nickname}</Text>
          </>
        )}
        {`：${context}`}
      </Text>
    </Tap>
  );
};

const styles = StyleSheet.create({
  post: {
    marginLeft: 30 * W,
    paddingRight: 16 * W,
    paddingVertical: 18 * W,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: 'rgba(255,255,255,0.12)',
  },
  text: { fontSize: 16 * W, lineHeight: 22 * W, color: colors.white },
  files: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 * W, marginTop: 10 * W },
  tile: { width: 104 * W, height: 104 * W, borderRadius: 3, backgroundColor: 'rgba(255,255,255,0.08)' },
  single: { width: 220 * W, height: 165 * W, borderRadius: 3, backgroundColor: 'rgba(255,255,255,0.08)' },
  play: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  place: { marginTop: 8 * W, fontSize: 11 * W, color: colors.gold },
  foot: { flexDirection: 'row', alignItems: 'center', marginTop: 8 * W, columnGap: 10 * W },
  time: { fontSize: 11 * W, color: '#A5A5A5' },
  delete: { fontSize: 11 * W, color: colors.gold },
  space: { flex: 1 },
  box: {
    marginTop: 10 * W,
    padding: 10 * W,
    rowGap: 6 * W,
    borderRadius: 4,
    backgroundColor: 'rgba(255,255,255,0.1)',
  },
  likes: { flexDirection: 'row', alignItems: 'center', columnGap: 6 * W },
  count: { fontSize: 12 * W, color: colors.gold },
  comment: { fontSize: 13 * W, lineHeight: 18 * W, color: '#DDDDDD' },
  name: { color: colors.gold },
});
