import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoadingLayer } from '../../components/LoadingBox';
import type { ViewProps } from '../../components/overlay/views';
import { Header } from '../../components/screen/Header';
import { colors } from '../../components/theme';
import { useOneAtATime } from '../../components/useOneAtATime';
import { WebPage, type WebPageHandle } from '../../components/WebPage';
import { translate } from '../../i18n/translate';
import { confirm } from '../../services/overlay/dialogOf';

/** Shows the page of the payment service. The payment has ended when that page opens `frontURL`. */
export default observer(function PayPage({ url, frontURL, onReturn, close }: ViewProps<'payPage'>) {
  const [attempt, setAttempt] = useState(0);
  const [loading, setLoading] = useState(true);
  const ended = useRef(false);
  const page = useRef<WebPageHandle>(null);
  const question = useOneAtATime();

  const onAddress = (address: string) => {
    if (ended.current || !address.startsWith(frontURL)) return;
    ended.current = true;
    onReturn();
  };
  const goBack = () => {
    if (!page.current?.goBack()) close();
  };
  const onError = async () => {
    if (!(await confirm('webUrlError', 'webUrlErrorContent', 'reloadUrl', 'backApp', { modal: true })))
      return close();
    setLoading(true);
    setAttempt((last) => last + 1);
  };

  return (
    <View style={[styles.page, { paddingTop: useSafeAreaInsets().top }]}>
      <Header left={{ icon: 'icon_grey_back', label: translate('backApp'), onPress: goBack }} />
      <WebPage
        key={attempt}
        ref={page}
        url={url}
        onAddress={onAddress}
        onLoad={() => setLoading(false)}
        onError={() => question(onError)}
      />
      <LoadingLayer loading={loading} />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
});
