import { StyleSheet } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, touch, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { ChatStore } from '../../stores/chat/ChatStore';

/** Opens the list of all pictures and videos of a chat. */
export const MediaListButton = ({ chatStore }: { chatStore: ChatStore }) => (
  <Tap
    label={translate('chatMedia')}
    style={styles.button}
    onPress={() => ui.open('VideoImageListScreen', { chatStore })}
  >
    <Picture name="nativePhotoIcon" width={25 * W} />
  </Tap>
);

const styles = StyleSheet.create({
  button: { ...centred, width: touch, height: touch },
});
