import { type ComponentProps, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '../../components/screen/Screen';
import { createStores } from '../../core/registry';
import { ChatActionWrap } from './ChatActionWrap';
import { AudioRecordingOverlay } from './footer/AudioRecordingOverlay';

interface Props extends ComponentProps<typeof Screen> {
  /** Content that is rendered above the whole chat page. */
  above?: ReactNode;
}

/**
 * The frame of every chat screen. It contains the bubble of message actions, which a touch elsewhere closes,
 * and the overlay of the voice recorder.
 */
export function ChatPage({ above, ...screen }: Props) {
  const { renderStore } = createStores();
  useEffect(() => () => renderStore.setChatActionWrapShow(false), [renderStore]);
  return (
    <View style={styles.page}>
      <View
        style={styles.page}
        onStartShouldSetResponderCapture={() => {
          if (renderStore.chatActionWrapShow?.flag) renderStore.setChatActionWrapShow(false);
          return false;
        }}
      >
        <Screen avoidKeyboard {...screen} />
      </View>
      <ChatActionWrap />
      <AudioRecordingOverlay />
      {above}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
