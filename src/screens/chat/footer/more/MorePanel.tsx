import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Dot } from '../../../../components/Badge';
import { Picture, type PictureName } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { centred, colors, Style, type, W } from '../../../../components/theme';
import type { Untried } from '../../../../components/untried';
import { eventConfig } from '../../../../core/eventConfig';
import { createStores } from '../../../../core/registry';
import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import type { ChatFooterProps } from '../props';
import type { MoreAction } from './action';

const { windowWidth } = Style.Constants;

interface Props {
  actions: MoreAction[];
  bar: ChatFooterProps;
  untried: Untried;
}

/** The panel behind the "+" button: further actions of this chat, such as gifts and calls. */
export const MorePanel = observer(function MorePanel({ actions, bar, untried }: Props) {
  const use = (action: MoreAction) => {
    untried.use(action.untriedKey);
    eventConfig.emitStopAudioByForeceEvent();
    action.run(bar)?.();
  };
  const hinted = actions.findIndex(({ hintIcon }) => hintIcon);
  return (
    <View style={[styles.items, styles.panel]}>
      {actions.map((action) => (
        <Item
          key={action.label}
          icon={action.icon}
          label={action.label}
          isNew={untried.has(action.untriedKey) || action.isNew?.()}
          onPress={() => use(action)}
        />
      ))}
      {createStores().clubMainscreenStore.showFooterViewMaskFlag && hinted >= 0 && (
        <Hint actions={actions} hinted={hinted} onPress={() => use(actions[hinted])} />
      )}
    </View>
  );
});

interface ItemProps {
  icon: PictureName;
  label: TextKey;
  isNew?: boolean;
  white?: boolean;
  onPress: () => void;
}

const Item = observer(({ icon, label, isNew, white, onPress }: ItemProps) => (
  <Tap label={translate(label)} rest={500} onPress={onPress} style={styles.item}>
    <View style={styles.icon}>
      <Picture name={icon} size={52 * W} />
      {isNew && <Dot corner={[0, 0]} />}
    </View>
    <Text numberOfLines={1} style={[styles.label, white && styles.white]}>
      {translate(label)}
    </Text>
  </Tap>
));

/**
 * Highlights one action of the "+" panel by darkening the rest. Any touch closes the hint; a touch on the
 * action also runs it.
 */
function Hint({ actions, hinted, onPress }: { actions: MoreAction[]; hinted: number; onPress: () => void }) {
  const end = () => createStores().clubMainscreenStore.setShowFooterViewMaskFlag(false);
  const { hintIcon, label } = actions[hinted];
  return (
    <Pressable accessible={false} tabIndex={-1} style={[styles.items, styles.hint]} onPress={end}>
      {actions.slice(0, hinted).map((before) => (
        <View key={before.label} style={styles.item} />
      ))}
      <Item
        white
        icon={hintIcon!}
        label={label}
        onPress={() => {
          end();
          onPress();
        }}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: colors.page },
  items: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', paddingTop: 23 },
  hint: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  item: { width: windowWidth / 4, alignItems: 'center' },
  icon: { ...centred, width: 58, height: 58 },
  label: {
    paddingHorizontal: 2,
    paddingTop: 8,
    paddingBottom: 6,
    fontSize: type.fine,
    color: colors.softWords,
  },
  white: { color: colors.nightWords },
});
