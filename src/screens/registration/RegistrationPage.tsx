import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Heading } from '../../components/Heading';
import { Screen } from '../../components/screen/Screen';
import { useIsFront } from '../../components/screen/useIsFront';
import { useAskBeforeLeaving } from '../../components/screen/useLeavePage';
import { W, wideEdge } from '../../components/theme';
import { translate } from '../../i18n/translate';
import type { Question } from '../../services/overlay/leaving';
import { logout } from '../settings/logout';

interface Props {
  title?: string;
  /** Shows a back button. */
  back?: boolean;
  /**
   * Shows a button that signs out, for members who signed in with a wrong phone number. By default on pages
   * without a back button.
   */
  leave?: boolean;
  /** The question before signing out, while the page has unsaved entries. */
  question?: Question | false;
  children: ReactNode;
  /** The page's buttons, which stay at the bottom of the window. */
  footer?: ReactNode;
  avoidKeyboard?: boolean;
}

/** The dark page frame of all registration steps. */
export function RegistrationPage(props: Props) {
  const { title, back, leave = !back, question = false, children, footer, avoidKeyboard } = props;
  const { bottom } = useSafeAreaInsets();
  // Once another step is in front, this one has been sent, and leaving it needs no question.
  const isFront = useIsFront();
  useAskBeforeLeaving(isFront && question);
  const signOut = async () => {
    if (!question || (await question())) logout();
  };
  const hasBar = back || leave;
  return (
    <Screen
      dark
      backdrop="worldWallBg"
      avoidKeyboard={avoidKeyboard}
      header={hasBar ? undefined : false}
      left={back ? undefined : null}
      right={leave ? { text: translate('logout'), onPress: signOut } : null}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingTop: hasBar ? 0 : 44 * W }]}
      >
        {title && <Heading text={title} edge={0} dark />}
        {children}
      </ScrollView>
      {footer && <View style={[styles.footer, { paddingBottom: bottom + 24 * W }]}>{footer}</View>}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: wideEdge, paddingBottom: 24 * W },
  footer: { paddingHorizontal: wideEdge, paddingTop: 12 * W, gap: 14 * W },
});
