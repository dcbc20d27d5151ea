import { LinearGradient } from 'expo-linear-gradient';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { userApi } from '../../api/userApi';
import { Tap } from '../../components/Tap';
import { centred, colors, hairline, row, sideways, type, W } from '../../components/theme';
import { Flag } from '../../core/enums';
import { createStores } from '../../core/registry';
import { pageInFront, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Gender, type SelfInfo } from '../../models/user';
import { dialogOf } from '../../services/overlay/dialogOf';
import { OverlayUtil } from '../../services/overlay/OverlayUtil';
import { PersonalTaskBlock } from '../tasks/PersonalTaskBlock';
import { AccountValueButton } from './AccountValueButton';
import { Portrait } from './Portrait';
import { ProfileNameLine } from './ProfileNameLine';
import { Signature } from './Signature';
import { UserDetailsPanel } from './UserDetailsPanel';

/** Opens the recording of a new verification video, unless the last one is still under review. */
async function goToDemoVideo(): Promise<void> {
  const isHere = pageInFront();
  try {
    const own = await userApi.getOwnInfo();
    createStores().selfStore.updateUserInfo(own);
    if (!isHere()) return;
    if (own.flag_video !== Flag.yes) {
      ui.open('DemoVideoScreen');
      return;
    }
    ui.hideKeyboard();
    await ui.ask(dialogOf('videoUploadedSuccessfully', 'yourVideoIsBeingVerified', 'confirm'));
  } catch {
    OverlayUtil.showToast();
  }
}

/** The top of the Profile tab: the member's own picture, name, balances and details. */
export const MyCenterHeader = observer(() => {
  const { selfStore, bubbleStore } = createStores();
  const user: Partial<SelfInfo> = selfStore.userInfo ?? {};
  const news = bubbleStore.invitePrizeBubbleNum;
  return (
    <View style={styles.header}>
      <View style={styles.top}>
        <Portrait user={user} />
        <View style={styles.buttons}>
          <Tap onPress={() => ui.open('InvitePrize')}>
            <LinearGradient colors={[colors.danger, '#C22A50']} {...sideways} style={styles.invite}>
              <Text style={styles.buttonText}>{translate('inviteFriends')}</Text>
            </LinearGradient>
            {news > 0 && (
              <View style={styles.count}>
                <Text style={styles.countText}>{news}</Text>
              </View>
            )}
          </Tap>
          <Tap onPress={() => ui.open('EditProfileScreen')} style={styles.edit}>
            <Text style={styles.buttonText}>{translate('editProfile')}</Text>
          </Tap>
        </View>
      </View>
      <View style={styles.name}>
        <ProfileNameLine
          user={user}
          vipPress={() => ui.open('RankPrivilegeScreen')}
          certifyVideoPress={goToDemoVideo}
        />
      </View>
      <Signature text={user.signature} />
      <View style={styles.account}>
        <AccountValueButton
          isShowDiamond
          title={translate('myAccount')}
          value={selfStore.userDiamond}
          wrapStyle={styles.balance}
          onPress={() => ui.open('MyAccountScreen')}
        />
        <View style={styles.split} />
        <AccountValueButton
          title={translate('myGifts')}
          value={selfStore.userTicket}
          valueUnit={translate('credits')}
          wrapStyle={styles.gifts}
          onPress={() => ui.open('MyGiftScreen')}
        />
      </View>
      <UserDetailsPanel userInfo={user} isMyCenter />
      {user.gender === Gender.man && user.id && (
        <View style={styles.tasks}>
          <PersonalTaskBlock userId={user.id} isSelf />
        </View>
      )}
    </View>
  );
});

const lineColor = 'rgba(255,255,255,0.2)';

const styles = StyleSheet.create({
  header: {
    marginLeft: 30 * W,
    marginBottom: 2 * W,
    paddingTop: 10 * W,
    paddingBottom: 12 * W,
    borderBottomWidth: hairline,
    borderBottomColor: lineColor,
  },
  top: {
    ...row,
    justifyContent: 'space-between',
    paddingRight: 14 * W,
  },
  buttons: { ...row, columnGap: 7 * W },
  invite: { paddingVertical: 11 * W, paddingHorizontal: 13 * W, borderRadius: 20 * W },
  edit: {
    paddingVertical: 10 * W,
    paddingHorizontal: 13 * W,
    borderRadius: 20 * W,
    borderWidth: 1,
    borderColor: '#979797',
  },
  buttonText: { fontSize: 14 * W, color: colors.nightWords },
  count: {
    ...centred,
    position: 'absolute',
    top: -6,
    right: 0,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: colors.page,
  },
  countText: { fontSize: type.fine, lineHeight: 16, color: '#CE3254' },
  name: { flexDirection: 'row', marginTop: 15 * W },
  account: {
    ...row,
    paddingTop: 24 * W,
    paddingBottom: 21 * W,
    borderBottomWidth: hairline,
    borderBottomColor: lineColor,
  },
  balance: { flex: 1, paddingRight: 16 },
  split: { borderLeftWidth: hairline, height: 40 * W, borderLeftColor: lineColor },
  gifts: { flex: 1, paddingLeft: 29, paddingRight: 16 },
  tasks: { paddingRight: 14 * W },
});
