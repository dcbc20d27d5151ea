import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../../../components/Backdrop';
import { Button } from '../../../components/Button';
import { Header } from '../../../components/screen/Header';
import { colors, edge, Style, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { createClub } from './createClub';
import { HeaderButtons, searchClubs } from './HeaderButtons';

const { windowWidth } = Style.Constants;

/**
 * The header of the club tab for members without a club: invites men to create one, and women to join one.
 */
export const InvitingHeader = observer(({ isMan }: { isMan: boolean }) => {
  const { top } = useSafeAreaInsets();
  const height = (windowWidth * 166) / 375 + top;
  return (
    <View style={{ height }}>
      <Backdrop name="clubHeaderBg" height={height} />
      <View style={[styles.buttons, { marginTop: top + 6 * W }]}>
        <HeaderButtons light />
      </View>
      <View style={styles.words}>
        <View style={styles.texts}>
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {translate(isMan ? 'myClub' : 'joinClub')}
          </Text>
          <Text numberOfLines={2} style={styles.tip}>
            {translate(isMan ? 'moreFriendContent' : 'joinedClubReceivingRedPacketsNew')}
          </Text>
        </View>
        <Button
          small
          text={translate(isMan ? 'createdNow' : 'joinNow')}
          onPress={isMan ? createClub : searchClubs}
          style={styles.go}
        />
      </View>
    </View>
  );
});

export const TitleHeader = observer(() => {
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ paddingTop: top }}>
      <Header left={null} title={translate('club')} style={styles.bar} />
      <View style={[styles.buttons, styles.over, { top: top + 2 * W }]}>
        <HeaderButtons />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  buttons: { alignItems: 'flex-end', paddingRight: 10 * W },
  over: { position: 'absolute', right: 0 },
  bar: { height: 48 * W },
  words: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'flex-end',
    columnGap: 16 * W,
    paddingHorizontal: edge,
    paddingBottom: 24 * W,
  },
  texts: { flex: 1, rowGap: 6 * W },
  title: { fontSize: 22 * W, fontWeight: '700', color: colors.nightWords },
  tip: { fontSize: 13 * W, lineHeight: 18 * W, color: colors.nightSoftWords },
  go: { minWidth: 100 * W },
});
