import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native';
import { colors, W } from '../../../components/theme';
import { useChange } from '../../../components/useChange';
import { useLatest } from '../../../components/useLatest';
import { eventConfig } from '../../../core/eventConfig';
import { translate } from '../../../i18n/translate';
import type { ChatFooterProps } from './props';
import { VoiceRecording } from './VoiceRecording';

/** The talk button, which replaces the text field in voice mode. It records for as long as it is held. */
export const HoldToTalk = observer(({ onSend }: { onSend: ChatFooterProps['sendAudioMsg'] }) => {
  const send = useLatest(onSend);
  const [recording] = useState(() => new VoiceRecording((path, seconds) => send.current(path, seconds)));
  const start = useRef(0);

  // Leaving the app or the chat discards the recording.
  useChange(eventConfig, 'appStateEvent', () => recording.end(false));
  useEffect(() => () => recording.end(false), [recording]);

  const end = () => recording.release();
  return (
    <View
      role="button"
      tabIndex={0}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({ nativeEvent }: GestureResponderEvent) => {
        start.current = nativeEvent.pageY;
        recording.press();
      }}
      onResponderMove={({ nativeEvent }) => recording.move(Math.abs(nativeEvent.pageY - start.current))}
      onResponderRelease={end}
      onResponderTerminate={end}
      {...forBrowsers(() => recording.press(), end)}
      style={[styles.area, recording.isHeld && styles.held]}
    >
      <Text style={styles.label}>{translate(recording.isHeld ? 'releaseToEnd' : 'holdToTalk')}</Text>
    </View>
  );
});

/**
 * The talk button's props for browsers, where a long touch would open the context menu and end the recording.
 * The button can also be held by a key.
 */
const forBrowsers = (press: () => void, release: () => void): object => ({
  onContextMenu(event: Event) {
    event.preventDefault();
    event.stopPropagation();
  },
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== ' ' && event.key !== 'Enter') return;
    event.preventDefault();
    if (!event.repeat) press();
  },
  onKeyUp: release,
});

const styles = StyleSheet.create({
  area: {
    flex: 1,
    height: 36,
    marginHorizontal: 6,
    marginVertical: 7,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.page,
    touchAction: 'none',
    WebkitTouchCallout: 'none',
  },
  held: { backgroundColor: '#D5D5D5' },
  label: { fontSize: 15 * W, color: colors.words },
});
