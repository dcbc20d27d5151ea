import { StatusBar } from 'expo-status-bar';
import { observer } from 'mobx-react-lite';
import { Component, lazy, type ReactNode, Suspense, useEffect } from 'react';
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

/** Members never load it. */
const DebugLayer = lazy(() => import('../layers/DebugFloatingButton'));

const fill = { flex: 1, backgroundColor: colors.night } as const;

/** What fails outside of all pages is written down, and the app starts again. If that was in vain, the member may. */
class DrawingGuard extends Component<{ children: ReactNode }> {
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

/** It covers every control, and with them the page's own arrow: the back key waits as well. */
const GlobalLoadingOverlay = observer(function GlobalLoadingOverlay() {
  const { isShow, content } = createStores().renderStore.loading;
  useEffect(() => (isShow ? backButton.listen(() => true) : undefined), [isShow]);
  return <LoadingLayer loading={isShow} text={content} />;
});

const MemberLayer = observer(function MemberLayer({ name }: { name: 'low' | 'high' }) {
  const Layer = views.get()?.layers[name];
  return Layer ? <Layer /> : null;
});

/** Only then: the navigator adds a listener of its own right after this, and the newest is asked first. */
const onReady = () => setTimeout(() => installBackButton(isFirstPage));

export function AppRoot() {
  return (
    <DrawingGuard>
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
    </DrawingGuard>
  );
}
