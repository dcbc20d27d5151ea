import { useContext, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Id } from '../../../api/types';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, row, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { measure } from '../../../platform/window';
import { LikesOfPage } from './useLikes';

/** Shows how many likes an entry has, and the heart with which the member gives more. */
export function LikeButton({ submitId, likes }: { submitId: Id; likes: number }) {
  const heart = useRef<View>(null);
  const liking = useContext(LikesOfPage);
  const ask = () =>
    measure(heart.current, (x, y, width, height) => liking?.ask(submitId, { x, y, width, height }));
  return (
    <View style={styles.row}>
      <Text style={styles.likes}>{likes}</Text>
      <View ref={heart} collapsable={false}>
        <Tap label={`${translate('like')} ${likes}`} onPress={ask}>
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
