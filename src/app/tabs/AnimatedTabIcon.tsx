import { LinearGradient } from 'expo-linear-gradient';
import type { ComponentType, ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useAnimatedValue } from '../../components/motion';
import { Picture } from '../../components/Picture';
import { W } from '../../components/theme';
import type { MainTab } from '../../core/navigation';
import { parallel, sequence, to, useBounce, useMoves } from './moves';

const size = 28 * W;
const wide = 40 * W;
const slide = 500;

type Scale = ReturnType<typeof useBounce>['scale'];

/** Clips the gold disc, which slides in and out behind the picture. */
const Box = ({ scale, children }: { scale: Scale; children: ReactNode }) => (
  <Animated.View style={[styles.box, { transform: [{ scale }] }]}>{children}</Animated.View>
);

/** The gold disc behind the picture of the selected tab. */
const Disc = ({ x, across = size }: { x: Animated.Value; across?: number }) => (
  <Animated.View
    style={[
      styles.disc,
      { width: across, height: across, top: (size - across) / 2, transform: [{ translateX: x }] },
    ]}
  >
    <LinearGradient colors={['#FFF37E', '#D48500']} style={StyleSheet.absoluteFill} />
  </Animated.View>
);

function HomeTabIcon() {
  const x = useAnimatedValue();
  const { scale, rest, bounce } = useBounce();
  useMoves('Home', {
    select() {
      x.setValue(size);
      return sequence([bounce(), to(x, 0, slide)]);
    },
    leave() {
      rest();
      return to(x, size, slide);
    },
  });
  return (
    <Box scale={scale}>
      <Disc x={x} />
      <Picture name="animatedHome" size={size} />
    </Box>
  );
}

/**
 * The lines in the icon's speech bubble, the lowest first: the length of each, and how long it takes to be
 * written.
 */
const lines = [
  { bottom: 12, width: 5, time: 100 },
  { bottom: 15, width: 7, time: 200 },
  { bottom: 18, width: 10, time: 300 },
];

function MessagesTabIcon() {
  const x = useAnimatedValue(-size);
  const written = [useAnimatedValue(), useAnimatedValue(), useAnimatedValue()];
  const { scale, rest, bounce } = useBounce();
  useMoves('Messages', {
    select(fromLeft) {
      x.setValue(fromLeft ? -size : size);
      for (const line of written) line.setValue(0);
      const write = written.map((line, i) => to(line, 1, lines[i].time, i ? 0 : 400));
      return sequence([bounce(), parallel([to(x, 0, slide), sequence(write)])]);
    },
    leave(toLeft) {
      rest();
      const wipe = written.map((line, i) => to(line, 0, lines[i].time)).reverse();
      return parallel([sequence(wipe), to(x, toLeft ? -size : size, slide, slide)]);
    },
  });
  return (
    <Box scale={scale}>
      {lines.map((line) => (
        <View key={line.bottom} style={[styles.line, styles.grey, line]} />
      ))}
      <Disc x={x} />
      <Picture name="animatedChat" size={size} />
      {lines.map((line, i) => (
        <Animated.View
          key={line.bottom}
          style={[styles.line, styles.dark, line, { transform: [{ scaleX: written[i] }] }]}
        />
      ))}
    </Box>
  );
}

function ClubTabIcon() {
  const { scale, bounce } = useBounce();
  useMoves('Club', { select: bounce });
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Picture name="club_active" size={40} />
    </Animated.View>
  );
}

const centred = (size - wide) / 2;

function DiscoverTabIcon() {
  const x = useAnimatedValue(-wide);
  const needle = useAnimatedValue();
  const turn = useAnimatedValue(-100);
  const { scale, rest, bounce } = useBounce();
  const side = (left: boolean) => (left ? -wide : size);
  useMoves('Discover', {
    select(fromLeft) {
      x.setValue(side(fromLeft));
      needle.setValue(0);
      turn.setValue(-100);
      const swing = sequence([to(turn, 30, 300), to(turn, -20, 60), to(turn, 0, 40)]);
      return sequence([bounce(), to(x, centred, slide), parallel([to(needle, 1, 300), swing])]);
    },
    leave(toLeft) {
      rest();
      return sequence([parallel([to(needle, 0, 300), to(turn, -100, 300)]), to(x, side(toLeft), slide)]);
    },
  });
  // The compass's grey needle fades out as the gold disc slides behind it, from either side.
  const opacity = x.interpolate({ inputRange: [-wide, centred, size], outputRange: [1, 0, 1] });
  const rotate = turn.interpolate({ inputRange: [-100, 100], outputRange: ['-100deg', '100deg'] });
  return (
    <Box scale={scale}>
      <Disc x={x} across={wide} />
      <Picture name="animatedDiscover" size={size} />
      <Animated.View style={[styles.needle, { opacity }]}>
        <Picture name="animatedDiscoverInner" size={15 * W} />
      </Animated.View>
      <Animated.View style={[styles.needle, { transform: [{ scale: needle }, { rotate }] }]}>
        <Picture name="animatedDiscoverInnerActive" size={15 * W} />
      </Animated.View>
    </Box>
  );
}

function ProfileTabIcon() {
  const x = useAnimatedValue(-wide);
  const { scale, rest, bounce } = useBounce();
  // Profile is the last tab, so the gold disc always enters and leaves on the left.
  useMoves('Profile', {
    select() {
      x.setValue(-wide);
      return sequence([bounce(), to(x, centred, slide)]);
    },
    leave() {
      rest();
      return to(x, -wide, slide);
    },
  });
  return (
    <Box scale={scale}>
      <Disc x={x} across={wide} />
      <Picture name="animatedProfile" size={size} />
    </Box>
  );
}

const icons: Record<MainTab, ComponentType> = {
  Home: HomeTabIcon,
  Messages: MessagesTabIcon,
  Club: ClubTabIcon,
  Discover: DiscoverTabIcon,
  Profile: ProfileTabIcon,
};

/** A tab's picture that moves when the tab is chosen and left. */
export function AnimatedTabIcon({ tab }: { tab: MainTab }) {
  const Icon = icons[tab];
  return <Icon />;
}

const styles = StyleSheet.create({
  box: { width: size, height: size, borderRadius: 20 * W, overflow: 'hidden' },
  disc: { position: 'absolute', borderRadius: 20 * W, overflow: 'hidden' },
  line: { position: 'absolute', left: 10, height: 0.5, transformOrigin: 'left' },
  grey: { backgroundColor: '#BABABA' },
  dark: { backgroundColor: '#2B2A29' },
  needle: { position: 'absolute', top: 6.5 * W, left: 9.5 * W },
});
