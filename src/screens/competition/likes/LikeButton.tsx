import { useContext, useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, row, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { type Likeable, LikesOfPage } from './useLikes';

/** Shows how many likes an entry has, and the heart with which the member gives more. */
export function LikeButton({ entry }: { entry: Likeable }) {
  const { submit_id, like_num } = entry;
  const heart = useRef<View>(null);
  const liking = useContext(LikesOfPage);
  useEffect(() => liking?.addHeart(submit_id, heart), [liking, submit_id]);
  return (
    <View style={styles.row}>
      <Text style={styles.likes}>{like_num}</Text>
      <View ref={heart} collapsable={false}>
        <Tap label={`${translate('like')} ${like_num}`} onPress={() => liking?.ask(entry)}>
          <Picture name="heartContainer" size={24 * W} />
        </Tap>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...row, columnGap: 8 * W },
  likes: { fontSize: 14 * W, color: colors.nightWords },
});
