import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { MovingProps, Path } from './types';

const css = ({ x = 0, y = 0, turn = 0 }: Path['from']) => ({
  transform: `translate(${x}px, ${y}px) rotate(${turn}deg)`,
});

/** Moves its children with an animation of the browser, which runs none of the app's code. */
export function Moving({ path, onEnd, style, children }: MovingProps) {
  const place = useRef<View>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the animation restarts only for another path
  useLayoutEffect(() => {
    const { from, to, duration, repeat } = path;
    const iterations = repeat ? Number.POSITIVE_INFINITY : 1;
    const element = place.current as unknown as HTMLElement;
    const run = element.animate([css(from), css(to)], { duration, iterations, fill: 'both' });
    run.onfinish = () => onEnd?.();
    return () => run.cancel();
  }, [path]);

  return (
    <View ref={place} style={style}>
      {children}
    </View>
  );
}
