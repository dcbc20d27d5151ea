import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { move, useProgress } from '../../components/motion';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, W } from '../../components/theme';
import { inChinese, translate } from '../../i18n/translate';

const tabs = [
  { name: 'womenRank', picture: 'Glamour' },
  { name: 'powerRank', picture: 'Fortune' },
] as const;

const width = 68 * W;
const gap = 40 * W;

interface Props {
  index: number;
  onIndex: (index: number) => void;
}

export const RankTabBar = observer(({ index, onIndex }: Props) => {
  const at = useProgress();
  useEffect(() => move(at, index, 220), [at, index]);
  const translateX = at.interpolate({ inputRange: [0, 1], outputRange: [0, width + gap] });
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ name, picture }, tab) => (
        <Tap
          key={name}
          role="tab"
          label={translate(name).trim()}
          aria-selected={tab === index}
          onPress={() => onIndex(tab)}
          style={styles.tab}
        >
          <Picture
            name={
              `icTab${inChinese() ? 'Zh' : 'En'}${picture}${tab === index ? 'Active' : 'InActive'}` as PictureName
            }
            width={width}
          />
        </Tap>
      ))}
      <Animated.View style={[styles.line, { transform: [{ translateX }] }]} />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', columnGap: gap },
  tab: { ...centred, width, height: 44 * W },
  line: {
    position: 'absolute',
    left: 10 * W,
    bottom: 4 * W,
    width: width - 20 * W,
    height: 1.5,
    backgroundColor: colors.gold,
  },
});
