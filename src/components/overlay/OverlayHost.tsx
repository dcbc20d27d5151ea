import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { createStores } from '../../core/registry';
import { ErrorBoundary } from '../ErrorBoundary';
import { LazySuspense } from '../LazySuspense';
import { TouchGuard } from '../TouchGuard';
import { FramedView } from './FramedView';
import { type Entry, overlay } from './layer';
import { ToastView } from './ToastView';

/** Rendered while the code of a view is loading, so that the view can already be closed. */
function LoadingView({ entry }: { entry: Entry }) {
  useEffect(() => {
    if (entry.closing) overlay.remove(entry.key);
  }, [entry]);
  return null;
}

const Entries = observer(() => {
  const { front, entries } = overlay;
  return entries.map((entry) => (
    // When a view can't be rendered, the promise of `ui.show` resolves, and the caller goes on.
    <ErrorBoundary key={entry.key} onFailure={() => overlay.remove(entry.key)}>
      <LazySuspense fallback={<LoadingView entry={entry} />}>
        {entry.frame ? (
          <FramedView entry={entry} front={entry === front}>
            {entry.element}
          </FramedView>
        ) : (
          <View style={StyleSheet.absoluteFill} pointerEvents="box-none">
            {entry.element}
          </View>
        )}
      </LazySuspense>
    </ErrorBoundary>
  ));
});

/** The navigator. While a view lies above it, the pages can neither be read aloud nor reached by keys. */
const Screens = observer(({ children }: { children: ReactNode }) => {
  const covered = overlay.front !== undefined;
  // When the bar for comments closes, the world channel's ticker appears in its place: the second tap of a
  // double tap must not press it.
  const hasBar = createStores().appStore.worldWallCommentFooterShow;
  return (
    <TouchGuard
      still
      state={`${covered} ${hasBar}`}
      style={styles.screens}
      aria-hidden={covered}
      inert={covered}
    >
      {children}
    </TouchGuard>
  );
});

/**
 * Rendered once, at the root: inside the safe-area provider and around the navigator. Shows above the
 * navigator what `ui` and `overlay` are asked to show.
 */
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
