import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Screen } from '../../components/screen/Screen';
import { PageScroll } from '../../components/screen/TickerRoom';
import { Style, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { offer } from '../../services/overlay/ActionSheetUtil';
import { InvitePicture } from './InvitePicture';
import { saveInvite, shareInvite } from './inviteQr';

const width = Style.Constants.windowWidth - 16;

/** The picture with which the member invites friends to the app, as a full page. */
export default observer(function WechatShareScreen() {
  const more = () => offer(['savePhoto', saveInvite]);
  return (
    <Screen
      dark
      title={translate('bonusForInvitingFriend')}
      right={{ icon: 'icon_more', label: translate('savePhoto'), onPress: more }}
    >
      <PageScroll contentContainerStyle={styles.body}>
        <InvitePicture style={styles.picture} />
        <View style={styles.buttons}>
          <Button
            dark
            outlined
            icon="wx_friend"
            text={translate('inviteWeChatFriend')}
            onPress={() => shareInvite('friend')}
          />
          <Button
            dark
            outlined
            icon="wx_friend_group"
            text={translate('shareToMoments')}
            onPress={() => shareInvite('circle')}
          />
        </View>
      </PageScroll>
    </Screen>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 18, paddingTop: 10 },
  picture: { width, height: (width * 433) / 360, borderRadius: 6 },
  buttons: { width: '81.6%', gap: 15 * W },
});
