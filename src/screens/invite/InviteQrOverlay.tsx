import { observer } from 'mobx-react-lite';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ViewProps } from '../../components/overlay/views';
import { Picture, type PictureName } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, Style, type, W } from '../../components/theme';
import { translate } from '../../i18n/translate';
import { InvitePicture } from './InvitePicture';
import { saveInvite, shareInvite } from './inviteQr';

const width = Math.min(315, Style.Constants.windowWidth - 60);

/**
 * The picture with which the member invites friends to the app. It can be saved or shared; a touch elsewhere
 * closes it.
 */
export default observer(function InviteQrOverlay({ close }: ViewProps<'inviteQr'>) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <Pressable aria-label={translate('cancel')} style={StyleSheet.absoluteFill} onPress={close} />
      <View pointerEvents="box-none" style={styles.body}>
        <Tap label={translate('cancel')} onPress={close} style={styles.close}>
          <Picture name="dismiss1" size={16 * W} />
        </Tap>
        <InvitePicture style={styles.picture} />
        <View style={styles.buttons}>
          <Share icon="wx_friend1" text={translate('wx')} onPress={() => shareInvite('friend')} />
          <Share icon="wx_friend_group1" text={translate('wxPYQ')} onPress={() => shareInvite('circle')} />
        </View>
      </View>
      <Tap
        label={translate('savePhoto')}
        onPress={saveInvite}
        style={[styles.save, { bottom: bottom + 20 * W }]}
      >
        <Picture name="download" size={18} />
      </Tap>
    </View>
  );
});

const Share = ({ icon, text, onPress }: { icon: PictureName; text: string; onPress: () => void }) => (
  <Tap label={text} onPress={onPress} style={styles.share}>
    <Picture name={icon} size={36 * W} />
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </Tap>
);

const styles = StyleSheet.create({
  page: { ...centred, flex: 1 },
  body: { width },
  close: { alignSelf: 'flex-end', padding: 8 * W, marginRight: -8 * W },
  picture: { width, height: (width * 474) / 315, borderRadius: 8 * W },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 40 * W, marginTop: 29 * W },
  share: { width: width / 4, alignItems: 'center', gap: 6 * W },
  text: { fontSize: type.small, color: colors.goldLight },
  save: { position: 'absolute', right: 20 * W },
});
