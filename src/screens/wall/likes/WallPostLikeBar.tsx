import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Tap } from '../../../components/Tap';
import { colors, row, Style, W } from '../../../components/theme';
import { useLatest } from '../../../components/useLatest';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { WorldWallPost } from '../../../models/worldWall';
import { measure } from '../../../platform/window';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { isMe } from '../../../services/user/isMe';
import { LikeCounter } from './LikeCounter';
import { WallLikeAnimation } from './WallLikeAnimation';
import { type LikeCheck, WorldWallLikeService } from './WorldWallLikeService';

interface LikeBarProps {
  post: Pick<WorldWallPost, 'id' | 'user' | 'user_like_num'>;
  /** The page's own condition for likes, checked before a like counts. */
  clickLikeCheck?: LikeCheck;
  gotoCommentItemCallback: () => void;
}

const { windowWidth } = Style.Constants;

/** The like button, which adds a like per tap or continuously while it is held, and the comment button. */
export const WallPostLikeBar = observer((props: LikeBarProps) => {
  const isOwn = isMe(props.post.user.id);
  return (
    <View style={styles.bar}>
      {!isOwn && <LikeButton {...props} />}
      <Tap label={translate('comment').trim()} onPress={props.gotoCommentItemCallback}>
        <Picture name="worldwall_chat_white_icon" />
      </Tap>
    </View>
  );
});

const LikeButton = observer((props: LikeBarProps) => {
  const button = useRef<View>(null);
  const latest = useLatest(props);

  const [counter] = useState(() => {
    const shown = () => (latest.current.post.user_like_num ?? 0) + own.counted;
    const own: LikeCounter = new LikeCounter({
      async like(count) {
        const { post, clickLikeCheck } = latest.current;
        return WorldWallLikeService.like(post, count, clickLikeCheck);
      },
      affordable: () => WorldWallLikeService.affordable,
      onCount: (by) =>
        measure(button.current, (_x, y) =>
          WallLikeAnimation.play({ x: windowWidth - 80 * W, y: y - 20 * W }, shown(), by === 'tap' ? 6 : 2),
        ),
      onSpent() {
        ui.toast(translate('insufficientDiamonds'));
        ui.hideKeyboard();
        OverlayUtil.showPay();
      },
    });
    return own;
  });
  useEffect(() => () => counter.stop(), [counter]);

  const mayLike = () => WorldWallLikeService.mayLike(latest.current.clickLikeCheck);
  const count = (props.post.user_like_num ?? 0) + counter.counted;
  return (
    <Tap
      ref={button}
      label={`${translate('like')} ${count || ''}`.trim()}
      delayLongPress={200}
      onPress={() => mayLike() && counter.tap()}
      onLongPress={() => mayLike() && counter.hold()}
      onPressOut={() => counter.release()}
      style={styles.like}
    >
      <Picture name={count ? 'icon_liked' : 'icon_like'} />
      <Text style={styles.count}>{count || ''}</Text>
    </Tap>
  );
});

const styles = StyleSheet.create({
  bar: { ...row, columnGap: 16 * W },
  like: { ...row, columnGap: 6 * W },
  count: { minWidth: 8 * W, fontSize: 13 * W, color: colors.gold },
});
