import { observer } from 'mobx-react-lite';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Tap } from '../../components/Tap';
import { centred, colors } from '../../components/theme';
import { createStores } from '../../core/registry';
import { backButton } from '../../platform/backButton';
import { focus } from '../../platform/focus';
import type { ChatActionWrap as Bubble } from '../../stores/render/RenderStore';

/** The bubble of actions beside a message that is held. Each chat screen has one, above everything else. */
export const ChatActionWrap = observer(() => {
  const bubble = createStores().renderStore.chatActionWrapShow;
  return bubble?.flag && bubble.actionList?.length ? <Actions bubble={bubble} /> : null;
});

const close = () => createStores().renderStore.setChatActionWrapShow(false);

function Actions({ bubble }: { bubble: Bubble }) {
  const { actionList = [], isTop, style } = bubble;
  const menu = useRef<View>(null);
  useLayoutEffect(() => focus.enter(menu.current), []);
  useEffect(
    () =>
      backButton.listen(() => {
        close();
        return true;
      }),
    [],
  );
  return (
    <View ref={menu} role="menu" tabIndex={-1} style={[styles.box, style as ViewStyle]}>
      <View style={[styles.arrow, isTop ? styles.below : styles.above]} />
      <View style={styles.row}>
        {actionList.map(({ operationName, operate }, at) => (
          <Tap
            key={operationName}
            role="menuitem"
            hitSlop={0}
            onPress={() => {
              close();
              operate();
            }}
            style={[styles.cell, at < actionList.length - 1 && styles.divided]}
          >
            <Text style={styles.text}>{operationName}</Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

const paper = '#262728';

const styles = StyleSheet.create({
  box: { alignItems: 'flex-start', outlineWidth: 0 },
  row: { flexDirection: 'row', borderRadius: 8, backgroundColor: paper },
  cell: { ...centred, minWidth: 75, minHeight: 36, paddingHorizontal: 8 },
  divided: { borderRightWidth: 1, borderRightColor: colors.nightWords },
  text: { fontSize: 14, color: colors.nightWords },
  arrow: {
    position: 'absolute',
    left: '50%',
    width: 14,
    height: 14,
    marginLeft: -7,
    backgroundColor: paper,
    transform: [{ rotate: '45deg' }],
  },
  above: { top: -7 },
  below: { bottom: -7 },
});
