import { observer } from 'mobx-react-lite';
import { Component, type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Awaited } from '../Awaited';
import { FramedView } from './FramedView';
import { type Entry, overlay } from './layer';
import { ToastView } from './ToastView';

/** A view whose code is still on its way: it can already be closed. */
function Coming({ entry }: { entry: Entry }) {
  useEffect(() => {
    if (entry.closing) overlay.take(entry.key);
  }, [entry]);
  return null;
}

/** One broken view must not take the whole app along: it leaves, and whoever waits for it goes on. */
class Guard extends Component<{ entry: Entry; children: ReactNode }> {
  override state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });
  override componentDidCatch(): void {
    overlay.take(this.props.entry.key);
  }
  override render(): ReactNode {
    return this.state.failed ? null : this.props.children;
  }
}

const Entries = observer(() => {
  const { front, entries } = overlay;
  return entries.map((entry) => (
    <Guard key={entry.key} entry={entry}>
      <Awaited fallback={<Coming entry={entry} />}>
        {entry.frame ? (
          <FramedView entry={entry} front={entry === front}>
            {entry.element}
          </FramedView>
        ) : (
          <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
            {entry.element}
          </View>
        )}
      </Awaited>
    </Guard>
  ));
});

/** While a view lies above them, the screens can neither be read aloud nor reached by keys. */
const Screens = observer(({ children }: { children: ReactNode }) => {
  const covered = overlay.front !== undefined;
  return (
    <View style={styles.screens} aria-hidden={covered} {...{ inert: covered }}>
      {children}
    </View>
  );
});

/** Stands once at the root, inside the safe-area provider and around the navigator, and draws above it what `ui` and `overlay` are asked to show. */
export function OverlayHost({ children }: { children: ReactNode }) {
  return (
    <>
      <Screens>{children}</Screens>
      <Entries />
      <ToastView />
    </>
  );
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
