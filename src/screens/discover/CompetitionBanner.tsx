import { StyleSheet, Text, View } from 'react-native';
import { safeObserver } from '../../components/ErrorBoundary';
import { PageWide } from '../../components/PageWide';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { colors, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { Banner } from './banner';
import { FlipCountdown } from './flip/FlipCountdown';
import { Champion, MasterPlayerBanner } from './MasterPlayerBanner';

/** The banner of the video competition. The champion on it has a touch area of its own. */
export const CompetitionBanner = safeObserver(({ banner }: { banner: Banner }) => (
  <View style={styles.banner}>
    {banner.kind === 'competition' && (
      <PageWide>
        <RemotePicture uri={banner.url} style={styles.photo} />
      </PageWide>
    )}
    {banner.kind === 'competition' && banner.until !== undefined && (
      <View style={styles.countdown}>
        <Text style={styles.label}>{translate('competitionEndsShort')}</Text>
        <FlipCountdown key={banner.until} until={banner.until} size={16 * W} />
      </View>
    )}
    {banner.kind === 'champion' && <MasterPlayerBanner until={banner.until} />}
    <Tap
      label={translate('participateInCompetitionTitle')}
      style={StyleSheet.absoluteFill}
      onPress={() => ui.open('WorldActivityScreen')}
    />
    {banner.kind === 'champion' && <Champion />}
  </View>
));

const styles = StyleSheet.create({
  banner: { height: 180 * W, overflow: 'hidden' },
  photo: { ...StyleSheet.absoluteFill, backgroundColor: colors.awaited },
  countdown: { position: 'absolute', right: 16 * W, bottom: 8 * W, flexDirection: 'row' },
  label: {
    height: 19.4 * W,
    lineHeight: 19.4 * W,
    fontSize: type.fine,
    color: colors.nightWords,
    textShadowColor: 'rgba(0,0,0,0.85)',
    textShadowOffset: { width: -1, height: 1 },
    textShadowRadius: 10,
  },
});
