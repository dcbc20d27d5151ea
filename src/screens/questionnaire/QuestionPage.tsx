import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { Style, W } from '../../components/theme';
import { QuestionBar } from './QuestionBar';

const { windowWidth, windowHeight } = Style.Constants;

/** A page on the painted evening sky, with the way out at the top right. */
export function QuestionPage({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <Screen dark header={null}>
      <Picture
        name="world_question_bg"
        width={windowWidth}
        height={windowHeight}
        resizeMode="cover"
        style={styles.background}
      />
      <View style={{ height: top }} />
      <QuestionBar onClose={onClose} />
      <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  background: { position: 'absolute', top: 0, left: 0 },
  page: { alignItems: 'center', paddingBottom: 40 * W },
});
