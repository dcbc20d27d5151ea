import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '../../components/Button';
import { LoadingLayer } from '../../components/LoadingBox';
import { Group, Heading, SwitchRow } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { useScrolled } from '../../components/screen/useScrolled';
import { useOneAtATime } from '../../components/useOneAtATime';
import { Flag } from '../../core/enums';
import { NavigationType } from '../../core/navigation';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { chatService } from '../../services/chat/chatService';
import { getFriend } from '../../utils/friendList';
import { tellFriendRefusal } from './refusals';

/** How the member keeps a friend: on top of the conversations, quiet, or no longer. */
export default observer(function ChatSetScreen({ route }: { route: { params: { userId: string } } }) {
  const { userId } = route.params;
  const [was] = useState(() => ({
    ...chatService.getFriendTopAndMask(userId),
    isAssistant: Number(getFriend(userId)?.flag_assistant) === Flag.yes,
  }));
  const [scrolled, onScroll] = useScrolled();
  const [loading, setLoading] = useState(false);
  const alone = useOneAtATime();

  const remove = async () => {
    setLoading(true);
    try {
      await chatService.deleteFriend(userId);
      ui.toast(translate('deletedSuccessfully'), 'success');
      createStores().renderStore.setChatIndex(0);
      ui.reset(NavigationType.Message);
    } catch (failure) {
      tellFriendRefusal(failure, 'youCanNotDelete');
    } finally {
      setLoading(false);
    }
  };

  return (
    <Screen title={scrolled ? translate('chatSettings') : ''}>
      <ScrollView scrollEventThrottle={16} onScroll={onScroll}>
        <Heading text={translate('chatSettings')} />
        <Group>
          <SwitchLine
            text="alwaysOnTop"
            start={was.isTop}
            save={(on) => chatService.setFriendTop(userId, on ? Flag.yes : Flag.no)}
          />
          {!was.isAssistant && (
            <SwitchLine
              text="muteNotification"
              start={was.isMask}
              save={(on) => chatService.setFriendMask(userId, on ? Flag.yes : Flag.no)}
              forAssistant="youCanCloseMsgTip"
            />
          )}
        </Group>
        {!was.isAssistant && (
          <Button
            outlined
            text={translate('deleteFriend')}
            onPress={() => alone(remove)}
            style={styles.remove}
          />
        )}
      </ScrollView>
      <LoadingLayer loading={loading} />
    </Screen>
  );
});

interface LineProps {
  text: TextKey;
  start: boolean;
  save: (on: boolean) => Promise<void>;
  /** Why the house's assistant can't be treated so. */
  forAssistant?: TextKey;
}

/** Turns at once, and back when the service refuses. */
const SwitchLine = observer(({ text, start, save, forAssistant }: LineProps) => {
  const [on, setOn] = useState(start);
  const change = async (next: boolean) => {
    setOn(next);
    try {
      await save(next);
    } catch (failure) {
      setOn(!next);
      tellFriendRefusal(failure, forAssistant);
    }
  };
  return <SwitchRow text={translate(text)} value={on} onAsk={change} />;
});

const styles = StyleSheet.create({
  remove: { height: 50, marginTop: 207, marginBottom: 32, marginHorizontal: 30 },
});
