import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PageOverlays } from '../../components/overlay/PageOverlays';
import { Header, type HeaderProps } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { W } from '../../components/theme';

interface Props extends Omit<HeaderProps, 'children' | 'onBack'> {
  /** Custom content for the right end of the header, in place of a single button. */
  corner?: ReactNode;
  children: ReactNode;
}

/**
 * The frame of all wall pages, with their dark background. The flying emoji of likes are rendered above the
 * page.
 */
export function WallScreen({ corner, children, ...bar }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <Screen header={null} dark backdrop="worldWallBg" avoidKeyboard>
      <PageOverlays type="Praise">
        <View style={[styles.page, { paddingTop: top }]}>
          <View>
            <Header {...bar} dark style={styles.bar} />
            <View style={styles.corner}>{corner}</View>
          </View>
          {children}
        </View>
      </PageOverlays>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { backgroundColor: 'transparent' },
  corner: { position: 'absolute', top: 0, bottom: 0, right: 4 * W, justifyContent: 'center' },
});
