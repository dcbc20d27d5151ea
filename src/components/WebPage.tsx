import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { backButton } from '../platform/backButton';

export interface WebPageProps {
  url: string;
  /** The page has moved on to another address. */
  onAddress: (address: string) => void;
  onLoad: () => void;
  onError: () => void;
}

/** A web page inside the app. The back key goes back in it as long as it can. */
export function WebPage({ url, onAddress, onLoad, onError }: WebPageProps) {
  const page = useRef<WebView>(null);
  const canGoBack = useRef(false);
  useEffect(
    () =>
      backButton.listen(() => {
        if (canGoBack.current) page.current?.goBack();
        return canGoBack.current;
      }),
    [],
  );
  return (
    <WebView
      ref={page}
      source={{ uri: url }}
      style={styles.page}
      onNavigationStateChange={(state) => {
        canGoBack.current = state.canGoBack;
        onAddress(state.url);
      }}
      onLoadEnd={onLoad}
      onError={onError}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
