import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { LoadingLayer } from '../../components/LoadingBox';
import { Screen } from '../../components/screen/Screen';
import { W } from '../../components/theme';
import { translate } from '../../i18n/translate';

interface Props {
  onClose: () => void;
  /** Whether the page is loading. The whole page is then blocked, not only as far down as its content reaches. */
  loading?: boolean;
  children: ReactNode;
}

/** The page frame of questionnaires, with a close button at the top right. */
export const QuestionPage = ({ onClose, loading = false, children }: Props) => (
  <Screen
    dark
    backdrop="world_question_bg"
    left={null}
    right={{ icon: 'dismiss_icon2', label: translate('cancel'), onPress: onClose }}
  >
    <ScrollView contentContainerStyle={styles.page}>{children}</ScrollView>
    <LoadingLayer loading={loading} />
  </Screen>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingBottom: 40 * W },
});
