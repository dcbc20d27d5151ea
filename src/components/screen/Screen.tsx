import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Question } from '../../services/overlay/leaving';
import { Backdrop } from '../Backdrop';
import { ErrorBoundary } from '../ErrorBoundary';
import { ScreenReaderHeading } from '../Heading';
import type { PictureName } from '../Picture';
import { colors } from '../theme';
import { Form } from './Form';
import { Header, type HeaderProps } from './Header';
import { useIsFront } from './useIsFront';
import { useLeavePage } from './useLeavePage';

export interface ScreenProps extends Omit<HeaderProps, 'children' | 'style' | 'onBack'> {
  /** With a `header` of the page's own, only screen readers read the title. */
  title?: string;
  children: ReactNode;
  /**
   * Replaces the whole bar, which comes back when `header` can't be rendered. Null for a page that begins at
   * the top of the window.
   */
  header?: ReactNode;
  /** A picture behind the whole page, the bar too. */
  backdrop?: PictureName;
  /** Moves what lies at the lower edge of the page above the keyboard. */
  avoidKeyboard?: boolean;
  /**
   * The question that is asked before the member leaves the page. Set it while leaving would lose something.
   */
  question?: Question | false;
  /**
   * Renders the children in a scroll view with these props, for pages with input fields. The focused field
   * stays above the keyboard.
   */
  form?: ScrollViewProps;
}

/** The frame of a page: its colour, its bar and the safe area. */
export function Screen({
  children,
  header,
  backdrop,
  avoidKeyboard = false,
  question = false,
  form,
  ...bar
}: ScreenProps) {
  const insets = useSafeAreaInsets();
  const dark = bar.dark ?? false;
  const leave = useLeavePage(question);
  const own = <Header {...bar} onBack={leave} style={backdrop && styles.clear} />;
  return (
    <View style={[styles.page, dark && styles.dark, header !== null && { paddingTop: insets.top }]}>
      <StatusColor dark={dark} />
      {backdrop && <Backdrop name={backdrop} />}
      {header !== undefined && !!bar.title && <ScreenReaderHeading text={bar.title} />}
      {header === undefined
        ? own
        : header && (
            <ErrorBoundary item={header} otherwise={() => own}>
              {header}
            </ErrorBoundary>
          )}
      {form ? (
        <Form {...form}>{children}</Form>
      ) : (
        <KeyboardAvoidingView style={styles.body} behavior="padding" enabled={avoidKeyboard}>
          {children}
        </KeyboardAvoidingView>
      )}
    </View>
  );
}

/** Sets the colour of the phone's status bar, but only while this page is in front. */
function StatusColor({ dark }: { dark: boolean }) {
  return useIsFront() ? <StatusBar style={dark ? 'light' : 'dark'} /> : null;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  dark: { backgroundColor: colors.night },
  clear: { backgroundColor: 'transparent' },
  body: { flex: 1 },
});
