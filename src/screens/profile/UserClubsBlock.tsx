import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../api/clubApi';
import { safeObserver } from '../../components/ErrorBoundary';
import { Picture } from '../../components/Picture';
import { Roses } from '../../components/Roses';
import { Tap } from '../../components/Tap';
import { useStillLoads } from '../../components/Together';
import { colors, hairline, row, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { isYes } from '../../core/enums';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { type ClubInfo, givenDaily } from '../../models/club';
import { asMember } from './access';

/** The clubs that a man has founded, and what they give away every day. */
export const UserClubsBlock = safeObserver(({ userId }: { userId: string }) => {
  const [clubs, failure] = useLoaded(() => clubApi.getJoinedClubList(userId), [userId], 'clubsOf');
  useStillLoads(!clubs && !failure);

  if (!clubs?.found_list?.length) return null;
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{translate('club')}</Text>
      {clubs.found_list.map((club) => (
        <ClubRow key={club.id} club={club} />
      ))}
    </View>
  );
});

const ClubRow = observer(({ club }: { club: ClubInfo }) => {
  const isSuper = isYes(club.flag_super_club);
  const open = () => ui.openAbove('ClubDetailScreen', { clubID: club.id });
  return (
    <Tap style={[styles.club, isSuper && styles.superClub]} onPress={asMember(open)}>
      <Picture name={isSuper ? 'superClubLogo' : 'normalClubLogo'} size={40 * W} />
      <View style={styles.text}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {club.name}
          </Text>
          {isSuper && <Picture name="superClubIcon" />}
        </View>
        <View style={styles.line}>
          <Text style={styles.daily}>{translate('acceptableEveryday')}</Text>
          <Roses yuan={givenDaily(club)} size={type.fine} style={styles.amount} />
        </View>
      </View>
    </Tap>
  );
});

const styles = StyleSheet.create({
  block: { marginTop: 10 * W, marginBottom: 30 * W, paddingRight: 16 * W },
  title: { fontSize: type.small, color: colors.nightSoftWords },
  club: {
    ...row,
    height: 68 * W,
    marginTop: 10,
    paddingHorizontal: 12 * W,
    borderWidth: hairline,
    borderRadius: 2,
    borderColor: '#979797',
  },
  superClub: { borderColor: '#A6894D' },
  text: { flex: 1, marginLeft: 12 * W, rowGap: 5 * W },
  line: { ...row, columnGap: 6 * W },
  name: { maxWidth: 180 * W, flexShrink: 1, fontSize: 16 * W, color: colors.nightWords },
  daily: { fontSize: type.fine, color: '#DDDDDD' },
  amount: { fontWeight: '400', color: colors.gold },
});
