import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { centred, colors, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { translate } from '../../i18n/translate';
import { prizeEve } from '../../utils/glamourPrize';
import { TimeUtils } from '../../utils/time/TimeUtils';

/** What the first place of the glamour list wins, and when. */
export const GlamourPrize = observer(({ close }: { close: () => void }) => {
  const star = createStores().selfStore.glamourStarEntry;
  const eve = star && prizeEve(star);
  return (
    <View style={styles.box}>
      <RemotePicture uri={star?.img} contentFit="contain" style={styles.picture} />
      <View style={styles.prize}>
        {eve && (
          <>
            <View style={StyleSheet.absoluteFill}>
              <Picture name="glamourNewStarBg" />
            </View>
            <Text style={styles.date}>{`【${TimeUtils.formatMMDD(eve)}】`}</Text>
            <Text style={styles.title}>{translate('charmRankReward')}</Text>
            <Text numberOfLines={1} style={styles.name}>
              {star?.name}
            </Text>
          </>
        )}
      </View>
      <Text style={styles.note}>{translate('rightToInterpret')}</Text>
      <Tap label={translate('close')} onPress={close} style={styles.close}>
        <Picture name="close_gray" />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  picture: { width: 315 * W, height: 321 * W, backgroundColor: 'transparent' },
  prize: { ...centred, width: 315 * W, height: 123 * W, rowGap: 6 * W },
  date: { fontSize: 15 * W, color: colors.goldInk },
  title: { fontSize: 18 * W, fontWeight: '700', color: colors.onGold },
  name: { maxWidth: 280 * W, fontSize: 15 * W, color: colors.onGold },
  note: { marginTop: 12 * W, fontSize: type.tiny, color: colors.nightSoftWords },
  close: { marginTop: 34 * W, padding: 9 * W },
});
