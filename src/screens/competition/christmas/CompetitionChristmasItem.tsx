import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Backdrop } from '../../../components/Backdrop';
import { PageWide } from '../../../components/PageWide';
import { LocalPicture, Picture } from '../../../components/Picture';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { centred, colors, goldShine, Style, type, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { inChinese, translate } from '../../../i18n/translate';
import { AvatarFrame } from '../../../models/user/UserBase';
import { ChristmasFrameExchangeDialog } from './ChristmasFrameExchangeDialog';

const width = Style.Constants.scrolledWidth;
const height = (width * 100) / 371;

/** Offers a Christmas frame for the member's avatar, which can be earned by likes or bought. */
export const CompetitionChristmasItem = observer(() => {
  const page = useScreen();
  const owned = createStores().selfStore.userInfo?.avatar_frame === AvatarFrame.Christmas2019;
  const showGetChristmasFrame = () =>
    page.open((close) => <ChristmasFrameExchangeDialog dismissCallback={close} />, {
      kind: 'pop',
      fill: true,
      backdrop: 0.8,
    });
  return (
    <View style={styles.banner}>
      <PageWide>
        <Backdrop name="christmasItemBg" height={height} stretch />
      </PageWide>
      <View style={styles.left}>
        <Picture name="christmas2019Frame" size={54 * W} />
        {owned ? (
          <Text style={styles.owned}>{translate('frameMine')}</Text>
        ) : (
          <Tap onPress={showGetChristmasFrame}>
            <LinearGradient colors={goldShine} style={styles.buy}>
              <Text style={styles.buyText}>{translate('frameBuy')}</Text>
            </LinearGradient>
          </Tap>
        )}
      </View>
      <View style={styles.right}>
        <LocalPicture name="christmasDes" />
        <Text style={styles.text}>
          参加比赛，获得<Text style={styles.strong}>100</Text>赞即可得到{'\n'}圣诞头像
          {!inChinese() && ': yours for 100 likes'}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  banner: { width, height, flexDirection: 'row', marginTop: 10, marginBottom: 20 },
  left: { ...centred, width: 122, rowGap: 4 * W },
  owned: { fontSize: type.fine, color: colors.nightSoftWords },
  buy: { paddingVertical: 3 * W, paddingHorizontal: 10 * W, borderRadius: 12 * W },
  buyText: { fontSize: type.tiny, fontWeight: '600', color: colors.onGold },
  right: { flex: 1, justifyContent: 'center', paddingBottom: 14 * W, rowGap: 6 * W },
  text: { fontSize: type.fine, lineHeight: 18 * W, color: colors.nightWords },
  strong: { fontWeight: '700', color: colors.goldLight },
});
