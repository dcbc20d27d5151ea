import { KeyboardAvoidingView, type ScrollViewProps, StyleSheet } from 'react-native';
import { Style } from '../theme';
import { PageScroll } from './TickerRoom';

/**
 * A scroll view for fields. The focused field stays above the keyboard: iPhones scroll to it, and Android
 * does once the scroll view ends above the keyboard. The parent must begin at the top of the window.
 */
export const Form = (props: ScrollViewProps) => (
  <KeyboardAvoidingView behavior="padding" enabled={Style.Constants.isAndroid} style={styles.room}>
    <PageScroll automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" {...props} />
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ room: { flex: 1 } });
