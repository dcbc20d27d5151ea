import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PageOverlays } from '../../components/overlay/PageOverlays';
import { Header, type HeaderProps } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { W } from '../../components/theme';

interface Props extends Omit<HeaderProps, 'children' | 'onBack'> {
  /** Several buttons at the right end of the bar. */
  corner?: ReactNode;
  children: ReactNode;
}

/** A page of the wall: all lie on the same night, and the emoji of likes fly over them. */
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
