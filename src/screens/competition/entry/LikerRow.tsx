import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { isUnanswered } from '../../../api/ApiFailure';
import { competitionApi } from '../../../api/competitionApi';
import { Button } from '../../../components/Button';
import { LocalPicture, Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { circle, colors, row, type, W } from '../../../components/theme';
import { MemberPicture } from '../../../components/user/MemberPicture';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { Flag } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { CompetitionLikerRow } from '../../../models/competition';
import { clipboard } from '../../../platform/clipboard';
import { confirm } from '../../../services/overlay/dialogOf';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { isMe } from '../../../services/user/isMe';
import { openHomePage } from '../../../services/user/openHomePage';
import { Ranking } from '../CompetitionRankItem';

const size = 48 * W;

/**
 * Hides the member's name in the list of an entry's likes. Only the author of the entry still sees the name.
 */
async function hideMe(): Promise<void> {
  const { worldActivityDetailStore: store, selfStore } = createStores();
  const entry = store.activityDetail;
  if (!(await confirm('confirmHideTitle', 'confirmHideContent', 'competitionHide')) || !entry) return;
  try {
    await underLateLoading(() => competitionApi.hideUserIdentity(entry.submit_id));
    store.setHidden(selfStore.userInfo!.id);
    ui.toast(translate('competitionHiden'), 'success');
  } catch (failure) {
    // If no response came, the app has already shown a message.
    if (!isUnanswered(failure)) ui.toast(translate('outTimeContent'));
  }
}

async function copyName(name: string): Promise<void> {
  await clipboard.write(name);
  ui.toast(translate('copyWechatName'), 'success');
}

/** A row in the list of an entry's likes. Friends from WeChat have no member page to open. */
export const LikerRow = observer(({ item }: { item: CompetitionLikerRow }) => {
  const { worldActivityDetailStore } = createStores();
  const { user, ranking, like_num } = item;
  const isHidden = item.mask_flag === Flag.yes;
  const isOwn = isMe(user.id);
  const isFromWechat = sameId(user.id, 0);
  const isLiked = isMe(worldActivityDetailStore.activityDetail?.user.id);
  const isKnown = user.id !== null && (!isHidden || isOwn || isLiked);
  const name = isKnown ? user.nickname : translate('anonymousUser');
  const open = () => {
    if (isFromWechat) copyName(name);
    else if (isKnown) openHomePage(user.id);
  };
  return (
    <View style={styles.row}>
      <Ranking place={ranking} />
      <Tap label={name} onPress={open}>
        {isKnown && !isFromWechat ? (
          <UserAvatar user={{ ...user, id: String(user.id) }} size={size} />
        ) : isFromWechat && user.avatar ? (
          <MemberPicture uri={user.avatar} style={styles.face} />
        ) : (
          <Picture name="maskBoy" size={size} />
        )}
      </Tap>
      <View style={styles.who}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {isHidden && <LocalPicture name="hideTag" />}
          {isFromWechat && <LocalPicture name="wxFriend" />}
        </View>
        <View style={styles.line}>
          <Picture name="white_heart" size={11 * W} />
          <Text style={styles.likes}>{like_num}</Text>
        </View>
      </View>
      {isOwn && !isHidden && (
        <Button small outlined dark text={translate('competitionHide')} onPress={hideMe} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  face: { ...circle(size) },
  row: { ...row, minHeight: 76 * W, paddingRight: 20 * W },
  who: { flex: 1, marginHorizontal: 12 * W, rowGap: 6 * W },
  line: { ...row, columnGap: 6 * W },
  name: { flexShrink: 1, fontSize: 15 * W, color: colors.nightWords },
  likes: { fontSize: type.fine, color: colors.nightSoftWords },
});
