import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../components/Backdrop';
import { Header } from '../../components/screen/Header';
import { Screen } from '../../components/screen/Screen';
import { colors, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { logout } from '../settings/logout';

interface Props {
  title?: string;
  /** There is a way back from here. */
  back?: boolean;
  /** Where there is none, another account is the way out: the number may have been a wrong one. */
  leave?: boolean;
  children: ReactNode;
  /** What there is to do: at the lower edge, however long the page is. */
  footer?: ReactNode;
  avoidKeyboard?: boolean;
}

/** A step on the way in: the house's dark wall, what is asked, and the way on. */
export function RegistrationPage({ title, back, leave = !back, children, footer, avoidKeyboard }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Screen header={null} dark avoidKeyboard={avoidKeyboard}>
      <Backdrop name="worldWallBg" />
      {(back || leave) && (
        <Header
          dark
          left={back ? undefined : null}
          right={leave ? { text: translate('logout'), onPress: logout } : null}
          style={[styles.bar, { marginTop: top }]}
        />
      )}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingTop: back || leave ? 16 * W : top + 48 * W }]}
      >
        {title && (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        )}
        {children}
      </ScrollView>
      {footer && <View style={[styles.footer, { paddingBottom: bottom + 24 * W }]}>{footer}</View>}
    </Screen>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: 'transparent' },
  content: { flexGrow: 1, paddingHorizontal: 28 * W, paddingBottom: 24 * W },
  title: { marginBottom: 24 * W, fontSize: 24 * W, fontWeight: '700', color: colors.goldLight },
  footer: { paddingHorizontal: 28 * W, paddingTop: 12 * W, gap: 14 * W },
});
