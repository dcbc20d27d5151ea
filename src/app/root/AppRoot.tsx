import { StatusBar } from 'expo-status-bar';
import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Component, lazy, type ReactNode, Suspense, useEffect, useState } from 'react';
import { View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { LoadingLayer } from '../../components/LoadingBox';
import { OverlayHost } from '../../components/overlay/OverlayHost';
import { colors } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { backButton } from '../../platform/backButton';
import { codeUpdate } from '../../platform/codeUpdate';
import { CatchErrorUtil } from '../../services/errorLog/CatchErrorUtil';
import { Navigator } from '../navigation/Navigator';
import { Notice } from '../navigation/Notice';
import { installBackButton } from './backButton';
import { isFirstPage, onNavigation } from './routeWatch';
import { views } from './views';

/** The developer tools: a chunk that is only loaded when `config.debug` is set. */
const DebugLayer = lazy(() => import('../layers/DebugFloatingButton'));

const fill = { flex: 1, backgroundColor: colors.night } as const;

/**
 * Catches render errors outside of all pages: they are logged, and the app restarts. If the error comes back
 * within a minute, only the member's button restarts the app.
 */
class RootErrorBoundary extends Component<{ children: ReactNode }> {
  override state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });

  override componentDidCatch(error: Error, info: { componentStack?: string | null }) {
    if (!__DEV__) CatchErrorUtil.catchRenderError(error, info);
  }
  override render() {
    if (!this.state.failed) return this.props.children;
    const again = () => void codeUpdate.restart();
    return <Notice text={translate('pageNotShown')} button={translate('tryAgain')} onPress={again} />;
  }
}

/**
 * The loading layer covers every control, the page's back arrow too, so the back key does nothing meanwhile.
 */
const GlobalLoadingOverlay = observer(function GlobalLoadingOverlay() {
  const { isShow, content, progress } = createStores().renderStore.loading;
  useEffect(() => (isShow ? backButton.listen(() => true) : undefined), [isShow]);
  return <LoadingLayer loading={isShow} text={content} progress={progress} />;
});

const MemberLayer = observer(function MemberLayer({ name }: { name: 'low' | 'high' }) {
  const Layer = views.get()?.layers[name];
  return Layer ? <Layer /> : null;
});

/**
 * Deferred, because the navigator adds its own back listener right after `onReady`, and the newest listener
 * is called first.
 */
const onReady = () => setTimeout(() => installBackButton(isFirstPage));

let hasRendered = false;

/**
 * Restarts the app and returns true when the phone has replaced the app's window while the code went on
 * running. Android does so when the system's language or text size changes, iOS after a long time in the
 * background. The new window would stay empty, because the code that opens the first page runs only once.
 * Android can't restart the app before the new window is in front.
 */
function useRestartInNewWindow(): boolean {
  const [isNewWindow] = useState(hasRendered);
  useEffect(() => {
    hasRendered = true;
    const isInFront = () => createStores().appStore.appState === 'active';
    return isNewWindow ? when(isInFront, () => void codeUpdate.restart()) : undefined;
  }, [isNewWindow]);
  return isNewWindow;
}

export function AppRoot() {
  const restarts = useRestartInNewWindow();
  if (restarts) return <View style={fill} />;
  return (
    <RootErrorBoundary>
      <SafeAreaProvider style={fill}>
        <StatusBar style="light" />
        <View
          style={fill}
          onLayout={({ nativeEvent }) => createStores().appStore.setRealHeight(nativeEvent.layout.height)}
        >
          <OverlayHost>
            <Navigator onReady={onReady} onStateChange={onNavigation} />
            <MemberLayer name="low" />
            {config.debug && (
              <Suspense>
                <DebugLayer />
              </Suspense>
            )}
          </OverlayHost>
          <MemberLayer name="high" />
          <GlobalLoadingOverlay />
        </View>
      </SafeAreaProvider>
    </RootErrorBoundary>
  );
}
