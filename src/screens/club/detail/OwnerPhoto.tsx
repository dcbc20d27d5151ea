import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { PageWide } from '../../../components/PageWide';
import { Roses } from '../../../components/Roses';
import { Tap } from '../../../components/Tap';
import { colors, covering, row, Style, W } from '../../../components/theme';
import { factsOf } from '../../../components/user/facts';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { VipBadge } from '../../../components/user/Tags';
import { config } from '../../../core/config';
import { translate } from '../../../i18n/translate';
import { type ClubInfo, givenDaily } from '../../../models/club';
import { openHomePage } from '../../../services/user/openHomePage';

const side = Style.Constants.scrolledWidth;

/** The photo of the club's owner, with the daily red packet of the club. */
export const OwnerPhoto = observer(({ club }: { club: ClubInfo }) => {
  const { owner } = club;
  const facts = owner ? factsOf(owner).trim() : '';
  return (
    <Tap label={owner?.nickname} onPress={() => openHomePage(owner?.id)} style={styles.photo}>
      <PageWide>
        <View style={styles.ground}>
          <MemberPicture
            uri={owner?.avatar}
            thumb={config.imgSize.userAvatarSize_414_414}
            style={StyleSheet.absoluteFill}
          />
          <LinearGradient
            colors={['rgba(0,0,0,0.45)', 'rgba(0,0,0,0)', 'rgba(0,0,0,0)', 'rgba(0,0,0,0.75)']}
            locations={[0, 0.25, 0.55, 1]}
            style={covering}
          />
        </View>
      </PageWide>
      <View style={styles.foot}>
        <View style={styles.who}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.name}>
              {owner?.nickname}
            </Text>
            {owner && <VipBadge vip={owner.vip} />}
          </View>
          {!!facts && (
            <Text numberOfLines={1} style={styles.facts}>
              {facts}
            </Text>
          )}
        </View>
        <View style={styles.daily}>
          <Text style={styles.facts}>{translate('acceptableEveryday')}</Text>
          <Roses yuan={givenDaily(club)} size={16 * W} style={styles.count} />
        </View>
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  photo: {
    width: side,
    height: side,
    justifyContent: 'flex-end',
  },
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: colors.nightField },
  foot: { flexDirection: 'row', alignItems: 'flex-end', padding: 20 * W, columnGap: 16 * W },
  who: { flex: 1, rowGap: 6 * W },
  line: { ...row, columnGap: 8 * W },
  name: { flexShrink: 1, fontSize: 20 * W, fontWeight: '700', color: colors.nightWords },
  facts: { fontSize: 13 * W, color: colors.nightSoftWords },
  daily: { alignItems: 'flex-end', rowGap: 6 * W },
  count: { color: colors.gold },
});
