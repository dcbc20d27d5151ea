import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '../theme';
import { Header, type HeaderProps } from './Header';
import { useIsFront } from './useIsFront';

interface Props extends Omit<HeaderProps, 'children' | 'style'> {
  children: ReactNode;
  /** In place of the whole bar; null for a page that draws to the top of the window. */
  header?: ReactNode;
  /** A form whose last field the keyboard would cover. */
  avoidKeyboard?: boolean;
}

/** The frame of a page: its colour, its bar, and room for whatever the phone keeps for itself. */
export function Screen({ children, header, avoidKeyboard = false, ...bar }: Props) {
  const insets = useSafeAreaInsets();
  const dark = bar.dark ?? false;
  return (
    <View style={[styles.page, dark && styles.dark, header !== null && { paddingTop: insets.top }]}>
      <StatusColor dark={dark} />
      {header === undefined ? <Header {...bar} /> : header}
      <KeyboardAvoidingView style={styles.body} behavior="padding" enabled={avoidKeyboard}>
        {children}
      </KeyboardAvoidingView>
    </View>
  );
}

/** Only the page in front colours the phone's own bar. */
function StatusColor({ dark }: { dark: boolean }) {
  return useIsFront() ? <StatusBar style={dark ? 'light' : 'dark'} /> : null;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  dark: { backgroundColor: colors.night },
  body: { flex: 1 },
});
