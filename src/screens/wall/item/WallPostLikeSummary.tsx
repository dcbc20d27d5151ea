import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, row, type, W } from '../../../components/theme';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import type { WorldWallPost } from '../../../models/worldWall';

type Likes = Pick<WorldWallPost, 'like_num' | 'diamond_reward'>;

/** The number of a post's likes, and the diamonds that they earned. */
export const LikeWords = ({
  post: { like_num = 0, diamond_reward },
  style,
}: {
  post: Likes;
  style: StyleProp<TextStyle>;
}) => (
  <>
    <Text style={[styles.text, style]}>
      {format(translate(like_num === 1 ? 'totalLikeNumText' : 'totalLikeNumTexts'), like_num, diamond_reward)}
    </Text>
    <Picture name="icon_diamonds" width={14 * W} />
  </>
);

/** The line of likes above the comments. Hidden before the first like. */
export const WallPostLikeSummary = ({ post }: { post: Likes }) =>
  !!post.like_num && (
    <View style={styles.row}>
      <Picture name="worldwall_like_gold_outline_icon" />
      <LikeWords post={post} style={styles.gold} />
    </View>
  );

const styles = StyleSheet.create({
  row: { ...row, columnGap: 5 * W },
  text: { flexShrink: 1 },
  gold: { fontSize: type.fine, color: colors.goldInk },
});
