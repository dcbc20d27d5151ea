import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { move, useAnimatedValue } from '../../components/motion';
import { Form } from '../../components/screen/Form';
import { TouchGuard } from '../../components/TouchGuard';
import { wideEdge } from '../../components/theme';
import { fadeTime } from './FilmBackdrop';

/**
 * Manages pages that fade into each other. `pages` contains the current page and, during a change, the
 * previous one before it.
 */
export function useFadingPages<Page extends string>(first: Page) {
  const [pages, setPages] = useState<readonly Page[]>([first]);
  const page = pages[pages.length - 1];
  return {
    pages,
    page,
    /** Changes to another page. Returns false while the previous change is still running. */
    goTo(next: Page): boolean {
      if (pages.length > 1) return false;
      setPages([page, next]);
      return true;
    },
    settle: () => setPages([page]),
  };
}

interface Props {
  /** True while another page replaces this one. */
  leaving: boolean;
  /** Called when the page has faded in completely. */
  onShown: () => void;
  /** True for the first page, which is shown without fading in. */
  atOnce: boolean;
  children: ReactNode;
}

/** A page that fades in and out in the same place as others. */
export function Fading({ leaving, onShown, atOnce, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const opacity = useAnimatedValue(atOnce ? 1 : 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the page fades in once and fades out once
  useEffect(() => {
    if (leaving) move(opacity, 0, fadeTime);
    else if (!atOnce) move(opacity, 1, fadeTime, onShown);
  }, [leaving]);
  return (
    <Animated.View
      aria-hidden={leaving}
      pointerEvents={leaving ? 'none' : 'auto'}
      style={[StyleSheet.absoluteFill, { opacity }]}
    >
      <TouchGuard still state={leaving} style={styles.whole}>
        <Form
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.page, { paddingTop: top, paddingBottom: bottom }]}
        >
          {children}
        </Form>
      </TouchGuard>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  page: { flexGrow: 1, paddingHorizontal: wideEdge },
});
