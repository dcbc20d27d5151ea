import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ViewProps } from '../../../components/overlay/views';
import { LocalPicture, Picture, type PictureName } from '../../../components/Picture';
import { RemotePicture } from '../../../components/RemotePicture';
import { Tap } from '../../../components/Tap';
import { centred, circle, colors, row, type, W } from '../../../components/theme';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { config } from '../../../core/config';
import { FileCacheType } from '../../../core/enums';
import { isolated } from '../../../i18n/isolated';
import { inChinese, translate } from '../../../i18n/translate';
import { openHomePage } from '../../../services/user/openHomePage';
import { ownTime } from '../../../utils/time/ownTime';
import { prizeOf } from './prize';

/** Formats a date without its year: "5月12日" or "5/12". */
const shortDate = (date: Date) =>
  inChinese() ? `${date.getMonth() + 1}月${date.getDate()}日` : `${date.getMonth() + 1}/${date.getDate()}`;

/** The most admired member of the day, and the state of the prize. A touch on the picture opens her page. */
export default observer(function GlamourStarCard({ star, today, close }: ViewProps<'glamourStar'>) {
  const { Award: winner, name, img } = star;
  const prize = prizeOf(star, today);
  const openMember = () => {
    close();
    openHomePage(winner.id);
  };

  return (
    <View style={styles.card}>
      <Tap label={translate('cancel')} style={styles.close} onPress={close}>
        <Picture name="close_gray" size={18 * W} />
      </Tap>
      <Tap label={winner.nickname} style={styles.picture} onPress={openMember}>
        <MemberPicture
          uri={winner.avatar}
          cacheType={FileCacheType.Common}
          thumb={config.imgSize.userAvatarSize_414_414}
          style={StyleSheet.absoluteFill}
        />
        <Picture name="black_mask" width={315 * W} height={369 * W} resizeMode="stretch" />
        {prize.state !== 'none' && (
          <View style={styles.title}>
            <LocalPicture name="glamourStar" height={24 * W} />
            <Picture name="glamourStarBg" width={40 * W} height={1} style={styles.line} />
            <Glamour
              icon="gift_gray"
              color={colors.nightWords}
              amountColor={colors.nightSoftWords}
              {...winner}
            />
          </View>
        )}
      </Tap>
      <View style={styles.panel}>
        <View style={styles.row}>
          <View style={styles.words}>
            {prize.state === 'none' ? (
              <>
                <Text style={styles.heading}>{translate('todayGlamourStar')}</Text>
                <View style={styles.darkLine} />
                <Glamour icon="gift_black" color={colors.words} amountColor={colors.words} {...winner} />
              </>
            ) : (
              <>
                <Text numberOfLines={1} style={styles.when}>
                  {prize.state === 'ahead'
                    ? shortDate(prize.eve) + translate('queenReward')
                    : `${isolated(winner.nickname)} ${translate('getReward')}`}
                </Text>
                <Text numberOfLines={1} style={styles.prize}>
                  {name}
                </Text>
              </>
            )}
          </View>
          {prize.state === 'none' ? (
            <Picture name="glamour_star_icon" size={70 * W} />
          ) : (
            <Round>
              <RemotePicture uri={img} cacheType={FileCacheType.Common} style={StyleSheet.absoluteFill} />
              {prize.state === 'ahead' && (
                <View style={styles.veil}>
                  <Text style={styles.veilText}>{translate('noLottery')}</Text>
                </View>
              )}
            </Round>
          )}
        </View>
        <Text style={styles.rule}>
          {translate('glamourStarRuleDesc')}
          {ownTime('00:00')}
        </Text>
      </View>
    </View>
  );
});

const Round = ({ children }: { children: ReactNode }) => <View style={styles.round}>{children}</View>;

interface GlamourProps {
  nickname: string;
  glamour: number;
  icon: PictureName;
  color: string;
  amountColor: string;
}

const Glamour = ({ nickname, glamour, icon, color, amountColor }: GlamourProps) => (
  <View style={styles.glamour}>
    <Text numberOfLines={1} style={[styles.name, { color }]}>
      {nickname}
    </Text>
    <Picture name={icon} width={14 * W} height={13 * W} />
    <Text style={[styles.amount, { color: amountColor }]}>{glamour}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { width: 315 * W },
  close: { alignSelf: 'flex-end', padding: 8 * W, marginBottom: 6 * W },
  picture: { width: 315 * W, height: 369 * W, borderRadius: 2, overflow: 'hidden' },
  title: { position: 'absolute', right: 16 * W, bottom: 24 * W, width: 190 * W, gap: 6 * W },
  line: { marginLeft: 5 * W },
  panel: {
    width: 315 * W,
    minHeight: 123 * W,
    paddingHorizontal: 16 * W,
    paddingVertical: 12 * W,
    backgroundColor: colors.page,
  },
  row: { ...row, minHeight: 80 * W, justifyContent: 'space-between' },
  words: { flex: 1, gap: 6 * W, paddingRight: 12 * W },
  heading: { fontSize: 20 * W, fontWeight: '700', color: colors.words },
  darkLine: { width: 40 * W, height: 1, marginLeft: 5 * W, backgroundColor: colors.words },
  when: { fontSize: 17 * W, color: colors.words },
  prize: { fontSize: 20 * W, fontWeight: '700', color: colors.words },
  round: { ...circle(80 * W), overflow: 'hidden' },
  veil: { ...centred, ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.6)' },
  veilText: { fontSize: 20 * W, fontWeight: '700', color: colors.nightWords },
  rule: { marginTop: 10 * W, fontSize: type.fine, textAlign: 'center', color: '#868686' },
  glamour: { ...row, gap: 5 * W },
  name: { flexShrink: 1, fontSize: 16 * W },
  amount: { fontSize: 14 * W },
});
