import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { backButton } from '../platform/backButton';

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
