import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { backButton } from '../platform/backButton';
import { link } from '../platform/link';

export interface WebPageProps {
  url: string;
  /** Called when the page has moved on to another address. */
  onAddress: (address: string) => void;
  onLoad: () => void;
  onError: () => void;
  ref?: Ref<WebPageHandle>;
}

export interface WebPageHandle {
  /** Goes back to the previous web page. Returns false when there is none. */
  goBack(): boolean;
}

/**
 * Whether the web view loads an address itself. All others open another app, such as the one in which a bank
 * has its customers confirm a card payment. The web view's own code asks the system first whether there is
 * such an app, and phones say no for every app that the build doesn't list.
 */
function staysInPage({ url }: { url: string }): boolean {
  const isPage = /^(https?|about|data|blob):/.test(url);
  if (!isPage) link.open(url).catch(() => {});
  return isPage;
}

/** A web page inside the app. The back key goes back in it as long as it can. */
export function WebPage({ url, onAddress, onLoad, onError, ref }: WebPageProps) {
  const page = useRef<WebView>(null);
  const canGoBack = useRef(false);
  const goBack = useRef(() => {
    if (canGoBack.current) page.current?.goBack();
    return canGoBack.current;
  }).current;
  useImperativeHandle(ref, () => ({ goBack }), [goBack]);
  useEffect(() => backButton.listen(goBack), [goBack]);
  return (
    <WebView
      ref={page}
      source={{ uri: url }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={staysInPage}
      style={styles.page}
      onNavigationStateChange={(state) => {
        canGoBack.current = state.canGoBack;
        onAddress(state.url);
      }}
      onLoadEnd={onLoad}
      onError={onError}
      onHttpError={onError}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
