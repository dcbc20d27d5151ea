import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CountBadge, Dot } from '../../../components/Badge';
import { useBubble } from '../../../components/overlay/useBubble';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { centred, colors, hairline, row, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { createClub } from './createClub';

export const searchClubs = () => ui.open('ClubSearchScreen');

/**
 * The buttons for the clubs' message centre and for the menu that creates and finds clubs. `light` is for use
 * on a picture.
 */
export const HeaderButtons = observer(({ light = false }: { light?: boolean }) => {
  const { showMainBubble, mainBubble } = createStores().bubbleStore;
  const add = useRef<View>(null);
  const bubble = useBubble();
  const notices = showMainBubble?.club.messageCenterNum ?? 0;
  const tint = light ? undefined : colors.words;

  const openMenu = () =>
    bubble(add.current, (close) => <Menu close={close} />, {
      direction: 'down',
      align: 'end',
      arrowCorner: 22 * W,
      color: 'rgba(0,0,0,0.8)',
    });

  return (
    <View style={styles.buttons}>
      <Tap
        label={[translate('messages').trim(), notices > 0 && notices].filter(Boolean).join(' ')}
        onPress={() => ui.open('ClubmessageScreen')}
        style={styles.button}
      >
        <Picture name={light ? 'clubNoti' : 'notificationIcon'} height={20 * W} tint={tint} />
        <CountBadge count={notices} more={<Picture name="badgeMore" size={16} />} corner={[2 * W, 0]} />
      </Tap>
      <View ref={add}>
        <Tap
          label={`${translate('createClub')}, ${translate('joinClub')}`}
          onPress={openMenu}
          style={styles.button}
        >
          <Picture name="clubAdd" size={20 * W} tint={tint} />
          {mainBubble?.club.newClubBubble && <Dot corner={[7 * W, 6 * W]} />}
        </Tap>
      </View>
    </View>
  );
});

/** The menu that creates and finds clubs. It closes before the chosen action runs. */
const Menu = observer(({ close }: { close: () => void }) => {
  const isNews = createStores().bubbleStore.mainBubble?.club.newClubBubble;
  const entry = (text: TextKey, go: () => void, dot = false) => (
    <Tap
      onPress={() => {
        close();
        go();
      }}
      style={styles.entry}
    >
      <Text style={styles.text}>{translate(text)}</Text>
      {dot && <Dot />}
    </Tap>
  );
  return (
    <View style={styles.menu}>
      {entry('createClub', createClub)}
      <View style={styles.divider} />
      {entry('joinClub', searchClubs, isNews)}
    </View>
  );
});

const styles = StyleSheet.create({
  buttons: { ...row, columnGap: 6 * W },
  button: { ...centred, width: 40 * W, height: 40 * W },

  menu: { minWidth: 130 * W },
  entry: { ...row, height: 46 * W, columnGap: 6 * W, paddingHorizontal: 16 * W },
  text: { fontSize: 15 * W, color: colors.nightWords },
  divider: { borderTopWidth: hairline, marginHorizontal: 12 * W, borderTopColor: colors.line },
});
