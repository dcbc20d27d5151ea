import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '../../components/Button';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { colors, edge, row, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

const rewards = [
  ['invite_diamondReword', '8%', 'inviteJL', 'inviteYD1'],
  ['invite_invitedFriend', '2%', 'inviteJL', 'inviteYD2'],
  ['invite_cheers', '+1', 'inviteSX', 'inviteYD3'],
] as const;

/** The rewards for invitations, shown as a page above the one that opens it. */
export function InvitePrizeRules({ close }: { close: () => void }) {
  const { top, bottom } = useSafeAreaInsets();
  const isWoman = createStores().selfStore.isWoman();
  const invite = () => {
    close();
    ui.show('inviteQr', {});
  };
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={{ paddingTop: top, paddingBottom: bottom + 24 * W }}
    >
      <Tap label={translate('cancel')} onPress={close} style={styles.close}>
        <Picture name="close_gray" size={18 * W} />
      </Tap>
      <Text role="heading" style={styles.title}>
        {translate('inviteGetPrize')}
      </Text>
      <Button outlined text={translate('inviteFriend')} onPress={invite} />
      {isWoman && (
        <Section title={translate('taskMissions')} note={translate('hydczdrwtj').trim()}>
          <Line icon="diamond" figure="+1000" text={translate('add15Person')} />
        </Section>
      )}
      <Section title={translate('transactions')}>
        {rewards.map(([icon, figure, word, text]) => (
          <Line key={icon} icon={icon} figure={figure + translate(word)} text={translate(text)} />
        ))}
      </Section>
    </ScrollView>
  );
}

const Section = ({ title, note, children }: { title: string; note?: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={styles.heading}>
      {title}
    </Text>
    {note && <Text style={styles.text}>{note}</Text>}
    {children}
  </View>
);

const Line = ({ icon, figure, text }: { icon: PictureName; figure: string; text: string }) => (
  <View style={styles.line}>
    <Picture name={icon} size={30 * W} />
    <View style={styles.words}>
      <Text style={styles.figure}>{figure}</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, backgroundColor: colors.page },
  close: { alignSelf: 'flex-end', paddingVertical: 16 * W },
  title: {
    marginBottom: 24 * W,
    fontSize: 22 * W,
    lineHeight: 29 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.words,
  },
  section: { gap: 16 * W, marginTop: 32 * W },
  heading: { fontSize: type.title, fontWeight: '700', color: colors.words },
  line: { ...row, gap: 16 * W },
  words: { flex: 1, gap: 3 * W },
  figure: { fontSize: 20 * W, fontWeight: '700', color: colors.goldInk },
  text: { fontSize: type.small, lineHeight: 18 * W, color: colors.softWords },
});
