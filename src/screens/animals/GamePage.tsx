import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { Style } from '../../components/theme';

const { windowWidth, windowHeight } = Style.Constants;

/** A page of the game: its painted bar, and the rest on the painted ground. */
export const GamePage = ({ header, children }: { header: ReactNode; children: ReactNode }) => (
  <Screen dark header={null}>
    {header}
    <View style={styles.body}>
      <Picture
        name="gameRecordBg_body"
        width={windowWidth}
        height={windowHeight}
        resizeMode="stretch"
        style={styles.background}
      />
      {children}
    </View>
  </Screen>
);

const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, left: 0 },
  body: { flex: 1, overflow: 'hidden' },
});
