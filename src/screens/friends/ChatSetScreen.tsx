import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '../../components/Button';
import { Heading } from '../../components/Heading';
import { Group, SavedSwitchRow } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { useScrolled } from '../../components/screen/useScrolled';
import { flagOf, isYes } from '../../core/enums';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { type PageProps, pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { chatService } from '../../services/chat/chatService';
import { getFriend } from '../../services/user/friendList';
import { endFriendship } from './endFriendship';
import { tellFriendRefusal } from './refusals';

/** The settings of a private chat: pin it, mute it, or end the friendship. */
export default observer(function ChatSetScreen({ route }: PageProps<'ChatSetScreen'>) {
  const { userId } = route.params;
  const { isTop, isMask } = chatService.getFriendTopAndMask(userId);
  const isAssistant = isYes(getFriend(userId)?.flag_assistant);
  const [scrolled, onScroll] = useScrolled();

  const remove = () => {
    const isHere = pageInFront();
    return endFriendship(userId, () => {
      createStores().renderStore.setChatIndex(0);
      if (isHere()) ui.reset(NavigationType.Message);
    });
  };

  return (
    <Screen title={scrolled ? translate('chatSettings') : ''}>
      <ScrollView scrollEventThrottle={16} onScroll={onScroll}>
        <Heading text={translate('chatSettings')} />
        <Group>
          <SavedSwitchRow
            text={translate('alwaysOnTop')}
            value={isTop}
            save={(on) => chatService.setFriendTop(userId, flagOf(on)).catch(tellFriendRefusal)}
          />
          {!isAssistant && (
            <SavedSwitchRow
              text={translate('muteNotification')}
              value={isMask}
              save={(on) =>
                chatService
                  .setFriendMask(userId, flagOf(on))
                  .catch((failure) => tellFriendRefusal(failure, 'youCanCloseMsgTip'))
              }
            />
          )}
        </Group>
        {!isAssistant && (
          <Button outlined text={translate('deleteFriend')} onPress={remove} style={styles.remove} />
        )}
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  remove: { height: 50, marginTop: 207, marginBottom: 32, marginHorizontal: 30 },
});
