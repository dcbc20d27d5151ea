import { observer } from 'mobx-react-lite';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { row, W } from '../../../components/theme';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { UserNameLine } from '../../../components/user/UserNameLine';
import type { WorldWallPost } from '../../../models/worldWall';
import { PostHostContext } from '../PostHost';
import { ExpandableText } from './ExpandableText';
import { WallPostBody } from './WallPostBody';

/** A post with its author, as the wall and the post's own page show it. */
export const WorldWallPostItem = observer(({ item: post, index }: { item: WorldWallPost; index: number }) => {
  const { openHomePage, closeInput } = useContext(PostHostContext)!;
  return (
    <View
      style={styles.post}
      onStartShouldSetResponder={() => closeInput !== undefined}
      onResponderRelease={closeInput}
    >
      <View style={styles.author}>
        <UserAvatar user={post.user} size={36 * W} vip="right" onPress={() => openHomePage(post.user.id)} />
        <UserNameLine user={post.user} hideVip nameStyle={styles.name} />
      </View>
      {!!post.context && <ExpandableText context={post.context} />}
      <WallPostBody post={post} index={index} />
    </View>
  );
});

const styles = StyleSheet.create({
  post: { marginHorizontal: 15 * W, paddingBottom: 40 * W },
  author: { ...row, columnGap: 12 * W },
  name: { maxWidth: 250 * W, fontSize: 16 * W, fontWeight: '600' },
});
