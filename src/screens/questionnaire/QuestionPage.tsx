import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../components/Backdrop';
import { Screen } from '../../components/screen/Screen';
import { W } from '../../components/theme';
import { QuestionBar } from './QuestionBar';

/** A page on the painted evening sky, with the way out at the top right. */
export function QuestionPage({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <Screen dark header={null}>
      <Backdrop name="world_question_bg" />
      <View style={{ height: top }} />
      <QuestionBar onClose={onClose} />
      <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingBottom: 40 * W },
});
