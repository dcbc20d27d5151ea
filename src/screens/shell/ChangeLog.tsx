import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GoldButton } from '../../components/GoldButton';
import { colors, Style, W } from '../../components/theme';
import { changeLogs, config } from '../../core/config';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { keyValue } from '../../platform/keyValue';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';

const { windowWidth } = Style.Constants;

/** What is new, shown once after an update. */
const ChangeLog = observer(function ChangeLog() {
  const chinese = createStores().appStore.lang === 'zh';
  const { bottom } = useSafeAreaInsets();
  const [page, setPage] = useState(0);
  const isLast = page === changeLogs.length - 1;

  const goHomePage = async () => {
    await keyValue.set('changelog_version', config.version);
    try {
      await PageChooseUtils.prepareToApp(true);
      ui.open('App');
    } catch {
      // told app-wide; the button can be pressed again
    }
  };

  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / windowWidth))}
        scrollEventThrottle={32}
      >
        {changeLogs.map((log) => (
          <View key={log.title} style={styles.news}>
            <Text role="heading" style={styles.title}>
              {chinese ? log.title : log.title_en}
            </Text>
            <Text style={styles.info}>{chinese ? log.info : log.info_en}</Text>
            <Image source={{ uri: chinese ? log.img : log.img_en }} style={styles.picture} />
          </View>
        ))}
      </ScrollView>
      {changeLogs.length > 1 && (
        <View style={styles.dots}>
          {changeLogs.map((log, index) => (
            <View key={log.title} style={[styles.dot, index === page && styles.current]} />
          ))}
        </View>
      )}
      <View style={styles.foot}>{isLast && <GoldButton text="太棒了!" onPress={goHomePage} />}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.night },
  news: { width: windowWidth, alignItems: 'center', justifyContent: 'center', gap: 10 },
  title: { fontSize: 22, fontWeight: '600', color: colors.white },
  info: { fontSize: 14, textAlign: 'center', color: colors.white },
  picture: { marginTop: 30, width: (windowWidth * 303) / 375, aspectRatio: 972 / 1038 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#333333' },
  current: { backgroundColor: '#aaaaaa' },
  foot: { height: 110 * W, paddingHorizontal: 30 * W, justifyContent: 'center' },
});

export default ChangeLog;
