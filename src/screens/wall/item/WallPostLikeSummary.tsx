import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { colors, row, type, W } from '../../../components/theme';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import type { WorldWallPost } from '../../../models/worldWall';

type Likes = Pick<WorldWallPost, 'like_num' | 'diamond_reward'>;

/** How often a post was liked, and what that was worth. */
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

/** The line above the comments; nothing before the first like. */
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
