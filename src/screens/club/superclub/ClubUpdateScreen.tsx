import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { LocalPicture, Picture } from '../../../components/Picture';
import { Header } from '../../../components/screen/Header';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { centred, colors, Style, W } from '../../../components/theme';
import { NavigationType } from '../../../core/navigation';
import { type PageProps, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { translate } from '../../../i18n/translate';
import { dialogOf, tellGradeTooLow } from '../../../services/overlay/dialogOf';
import { offerDiamonds } from '../../../services/refusal/tellRefusal';
import { payButton } from '../../../services/spending/checking';
import { superClub } from '../../../services/spending/clubs';
import { spend } from '../../../services/spending/spend';
import { UserUtil } from '../../../services/user/UserUtil';

const { windowWidth, windowHeight, isIphoneX, isAndroidLong } = Style.Constants;

/** The price of a super club in diamonds. The text `updateClubContent` names it too. */
const price = 10_000;

/** Explains super clubs and upgrades a club to a super club. The owner pays, even if a secretary asks. */
export default observer(function ClubUpdateScreen({ route: { params } }: PageProps<'ClubUpdateScreen'>) {
  const { clubId, isCanUpdateClub, isSecretary } = params;
  const screen = useScreen();

  const refuse = () => {
    const why = translate(isSecretary ? 'unUpdateClubContent2' : 'unUpdateClubContent1');
    return tellGradeTooLow('unUpdateClub', { text: format(why, { num: UserUtil.getUpgradeSuperClubVip() }) });
  };

  const upgrade = async () => {
    const { paid, isTold } = await spend(superClub, { clubId }, price, {
      question: {
        dialog: dialogOf('clubUpdate2', 'updateClubContent', 'updateClub', 'cancel'),
      },
      loading: true,
      refusals: {
        'Diamond Not Enough': offerDiamonds('updateClubTip1'),
        'Club Banned': 'clubIsFrozen',
        'Owner Diamond Not Enough': 'updateClubTip2',
        'Owner vip Not Enough': refuse,
        'vip Not Enough': refuse,
        'Club R Super Club': () => {
          ui.toast(translate('clubHasSuperClub'));
          screen.close();
        },
      },
      otherwise({ status }) {
        if (status !== 404) return false;
        ui.toast(translate('clubDismissedShort'));
        if (screen.isFront()) ui.reset(NavigationType.Club);
      },
    });
    if (!paid) return;
    if (!isTold) ui.toast(translate('updateClubSuccess'), 'success');
    screen.close();
  };

  const { text, disabled } = payButton(superClub, translate('clubUpdate'));
  return (
    <Screen dark title={translate('clubUpdate2')} header={null}>
      <LocalPicture
        name={isIphoneX || isAndroidLong ? 'updateClubLongBg' : 'updateClubBg'}
        width={windowWidth}
        height={windowHeight}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
      <Header over />
      <View style={styles.foot}>
        <LocalPicture name="superClubPrivilege" />
        <Tap disabled={disabled} onPress={isCanUpdateClub ? upgrade : refuse} style={styles.button}>
          <Picture name="updateClubBg" style={StyleSheet.absoluteFill} />
          <Text style={styles.text}>{text}</Text>
        </Tap>
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  foot: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', rowGap: 36 * W, paddingBottom: 56 * W },
  button: { ...centred, width: 315 * W, height: 48 * W },
  text: { fontSize: 17 * W, fontWeight: '700', color: colors.onGold },
});
