import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { colors, hairline, W } from '../../../components/theme';
import type { WorldWallPost } from '../../../models/worldWall';
import { WallPostBody } from './WallPostBody';
import { mediaWidth } from './WallPostMediaGrid';

const left = 30 * W;
const right = 16 * W;

/** A post on its author's page, without the author. */
export const WallPostItem = observer(({ item: post, index }: { item: WorldWallPost; index: number }) => (
  <View style={styles.post}>
    {!!post.context && (
      <Text numberOfLines={3} style={styles.text}>
        {post.context}
      </Text>
    )}
    <WallPostBody post={post} index={index} width={mediaWidth + 30 * W - left - right} />
  </View>
));

const styles = StyleSheet.create({
  post: {
    marginLeft: left,
    paddingRight: right,
    paddingVertical: 18 * W,
    borderBottomWidth: hairline,
    borderBottomColor: 'rgba(255,255,255,0.2)',
  },
  text: { fontSize: 17 * W, lineHeight: 23 * W, color: colors.nightWords },
});
