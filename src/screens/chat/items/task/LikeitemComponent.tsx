import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { move, useAnimatedValue } from '../../../../components/motion';
import { Picture } from '../../../../components/Picture';
import { colors, row, W } from '../../../../components/theme';
import { translate } from '../../../../i18n/translate';

/** A heart with the number of likes that the member gave to an answer. It pulses when the number changes. */
export const LikeitemComponent = observer(({ num }: { num: number }) => {
  const scale = useAnimatedValue(1);
  const before = useRef(num);
  useEffect(() => {
    if (before.current === num) return;
    before.current = num;
    scale.setValue(1.2);
    move(scale, 1, 300);
  }, [num, scale]);
  const liked = num > 0;
  return (
    <Animated.View style={[styles.row, { transform: [{ scale }] }]}>
      <Picture name={liked ? 'fiinishedMissonlikedIcon' : 'fiinishedMissonlikeIcon'} width={15 * W} />
      <Text numberOfLines={1} style={[styles.text, liked && styles.liked]}>
        {liked ? num : translate('taskPraise')}
      </Text>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  row: { ...row, columnGap: 8 * W },
  text: { fontSize: 13 * W, color: colors.words },
  liked: { color: colors.goldInk },
});
