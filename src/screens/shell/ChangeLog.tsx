import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
import { DotPager } from '../../components/controls/DotPager';
import { colors, Style, W } from '../../components/theme';
import { changeLogs, config } from '../../core/config';
import { persisted } from '../../core/persisted';
import { ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { PageChooseUtils } from '../../services/entrance/PageChooseUtils';

const { windowWidth, isIphoneX, isAndroidLong } = Style.Constants;
/** Phones with a tall screen get the taller picture. */
const pictureShape = 972 / (isIphoneX || isAndroidLong ? 1278 : 1038);

async function goHomePage(): Promise<void> {
  await persisted.readChangeLog.trySet(config.version);
  try {
    await PageChooseUtils.prepareToApp(true);
    ui.open('App');
  } catch {
    // the app has reported the failure; the button can be pressed again
  }
}

/** What is new, shown once after an update. */
export default observer(function ChangeLog() {
  const [page, setPage] = useState(0);
  const news = changeLogs.map(({ title, title_en, info, info_en, img, img_en }) =>
    inChinese() ? { title, info, img } : { title: title_en, info: info_en, img: img_en },
  );
  return (
    <LinearGradient colors={['#424242', colors.night]} style={styles.page}>
      <DotPager
        color={colors.words}
        activeColor={news.length > 1 ? '#aaaaaa' : 'transparent'}
        onPage={setPage}
        pages={news.map(({ title, info, img }) => (
          <View key={title} style={styles.news}>
            <Text role="heading" style={styles.title}>
              {title}
            </Text>
            <Text style={styles.info}>{info}</Text>
            <Image source={{ uri: img }} style={styles.picture} />
          </View>
        ))}
      />
      <View style={styles.foot}>
        {page === news.length - 1 && <Button dark text={translate('newsRead')} onPress={goHomePage} />}
      </View>
    </LinearGradient>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center' },
  news: { alignItems: 'center', gap: 10, paddingHorizontal: 24 * W },
  title: { fontSize: 22, fontWeight: '600', textAlign: 'center', color: colors.nightWords },
  info: { fontSize: 14, textAlign: 'center', color: colors.nightWords },
  picture: { marginTop: 30, width: (windowWidth * 303) / 375, aspectRatio: pictureShape },
  foot: { height: 80 * W, paddingHorizontal: 30 * W, justifyContent: 'flex-end' },
});
