import { StatusBar } from 'expo-status-bar';
import { observer } from 'mobx-react-lite';
import { Component, lazy, type ReactNode, Suspense } from 'react';
import { View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { LoadingLayer } from '../../components/LoadingBox';
import { OverlayHost } from '../../components/overlay/OverlayHost';
import { colors } from '../../components/theme';
import { config } from '../../core/config';
import { createStores } from '../../core/registry';
import LiveUpdate from '../../screens/shell/LiveUpdate';
import { CatchErrorUtil } from '../../services/errorLog/CatchErrorUtil';
import { ConnectionPill } from '../layers/ConnectionPill';
import { Snowfall } from '../layers/Snowfall';
import { VideoCallLayer } from '../layers/VideoCallLayer';
import { WorldChatEntry } from '../layers/WorldChatEntry';
import { Navigator } from '../navigation/Navigator';
import { onNavigation } from './routeWatch';
import { startUp } from './startUp';

/** Members never load it. */
const DebugLayer = lazy(() => import('../layers/DebugFloatingButton'));

const fill = { flex: 1, backgroundColor: colors.night } as const;

/** A failure while drawing is written down; the app then starts again instead of staying white. */
class DrawingGuard extends Component<{ children: ReactNode }> {
  override componentDidCatch(error: Error, info: { componentStack?: string | null }) {
    if (!__DEV__) CatchErrorUtil.catchRenderError(error, info);
  }
  override render() {
    return this.props.children;
  }
}

const GlobalLoadingOverlay = observer(function GlobalLoadingOverlay() {
  const { isShow, content } = createStores().renderStore.loading;
  return <LoadingLayer loading={isShow} text={content} />;
});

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
            <Navigator onReady={startUp} onStateChange={onNavigation} />
            <WorldChatEntry />
            <ConnectionPill />
            {config.debug && (
              <Suspense>
                <DebugLayer />
              </Suspense>
            )}
          </OverlayHost>
          <VideoCallLayer />
          <Snowfall />
          <LiveUpdate />
          <GlobalLoadingOverlay />
        </View>
      </SafeAreaProvider>
    </DrawingGuard>
  );
}
