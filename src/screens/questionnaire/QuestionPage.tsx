import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import { W } from '../../components/theme';
import { translate } from '../../i18n/translate';

/** The page frame of questionnaires, with a close button at the top right. */
export const QuestionPage = ({ onClose, children }: { onClose: () => void; children: ReactNode }) => (
  <Screen
    dark
    backdrop="world_question_bg"
    left={null}
    right={{ icon: 'dismiss_icon2', label: translate('cancel'), onPress: onClose }}
  >
    <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
  </Screen>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingBottom: 40 * W },
});
