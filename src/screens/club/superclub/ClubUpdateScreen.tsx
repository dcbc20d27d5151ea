import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ApiFailure } from '../../../api/ApiFailure';
import { clubApi } from '../../../api/clubApi';
import { LocalPicture, Picture } from '../../../components/Picture';
import { Header } from '../../../components/screen/Header';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, Style, W } from '../../../components/theme';
import { useLoading } from '../../../components/useLoading';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { Flag } from '../../../core/enums';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

const { windowWidth, windowHeight, isIphoneX, isAndroidLong } = Style.Constants;

/** What a super club may do, and the way to become one. The owner pays, whoever asks. */
export default observer(function ClubUpdateScreen({ route: { params } }: PageProps<'ClubUpdateScreen'>) {
  const { clubId, isCanUpdateClub, isOwner, isSecretary } = params;
  const { top } = useSafeAreaInsets();
  const alone = useOneAtATime();
  const load = useLoading();

  const tellGrade = async () => {
    const { type } = await ui.ask({
      type: 2,
      title: translate('unUpdateClub'),
      content: translate(isSecretary ? 'unUpdateClubContent2' : 'unUpdateClubContent1'),
      cancelString: translate('cancel'),
      btnString: translate('knewDetial'),
    });
    if (type === 'confirm') ui.open('RankPrivilegeScreen');
  };

  const upgrade = async () => {
    const { selfStore, clubInfoStore } = createStores();
    try {
      const { remain_diamond } = await clubApi.updateSuperClub(clubId);
      if (isOwner) selfStore.updateDiamonds(remain_diamond);
      await selfStore.changeClubSuper(clubId, Flag.yes);
      await selfStore.changeClubNeedVideo(clubId, Flag.yes);
      clubInfoStore.setVideoApplySwitch(clubId, Flag.yes);
      ui.toast(translate('updateClubSuccess'), 'success');
      ui.back();
    } catch (failure) {
      if (failure instanceof ApiFailure && failure.status === 404) {
        ui.toast(translate('clubDismissedShort'));
        ui.reset(NavigationType.Club);
        return;
      }
      tellRefusal(failure, {
        'Diamond Not Enough': () => {
          ui.toast(translate('updateClubTip1'));
          OverlayUtil.showPay();
        },
        'Club Banned': 'clubIsFrozen',
        'U R Not Club Owner': 'uRNotClubOwnerText',
        'Owner Diamond Not Enough': 'updateClubTip2',
        'Owner vip Not Enough': tellGrade,
        'vip Not Enough': tellGrade,
        'Club R Super Club': () => {
          // Perhaps by an earlier try, whose answer was lost.
          selfStore.updateUserInfoWithApi().catch(() => {});
          ui.toast(translate('clubHasSuperClub'));
          ui.back();
        },
      });
    }
  };

  const ask = async () => {
    if (!isCanUpdateClub) return tellGrade();
    const { type } = await ui.ask({
      type: 2,
      title: translate('clubUpdate2'),
      content: translate('updateClubContent'),
      cancelString: translate('cancel'),
      btnString: translate('updateClub'),
    });
    if (type === 'confirm') await load(upgrade);
  };

  return (
    <Screen header={null} dark>
      <LocalPicture
        name={isIphoneX || isAndroidLong ? 'updateClubLongBg' : 'updateClubBg'}
        width={windowWidth}
        height={windowHeight}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
      <View style={{ paddingTop: top }}>
        <Header dark style={styles.bar} />
      </View>
      <View style={styles.foot}>
        <LocalPicture name="superClubPrivilege" />
        <Tap hitSlop={0} onPress={() => alone(ask)} style={styles.button}>
          <Picture name="updateClubBg" style={StyleSheet.absoluteFill} />
          <Text style={styles.text}>{translate('clubUpdate')}</Text>
        </Tap>
      </View>
    </Screen>
  );
});

const styles = StyleSheet.create({
  bar: { backgroundColor: 'transparent' },
  foot: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', rowGap: 36 * W, paddingBottom: 56 * W },
  button: { width: 315 * W, height: 48 * W, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 17 * W, fontWeight: '700', color: colors.night },
});
