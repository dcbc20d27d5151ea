import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Picture, type PictureName } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { centred, row, W } from '../../../../components/theme';
import { translate } from '../../../../i18n/translate';
import type { ClubTaskSubmit } from '../../../../models/club/ClubTask';
import { ClubTaskStatus, TaskOwnerStatus } from '../../../../models/club/enums';
import { isMe } from '../../../../services/user/isMe';
import { LikeitemComponent } from './LikeitemComponent';

interface Props {
  taskOwnerStatus: TaskOwnerStatus;
  clubTaskSubmit: ClubTaskSubmit;
  operateClubTask: (verdict: 'reject' | 'like') => void;
}

/** The icon of the button that rejects an answer to a club's task or game, by the answer's status. */
const verdicts: Record<ClubTaskStatus, PictureName> = {
  [ClubTaskStatus.NoComment]: 'finishedMissonUnlikeIcon2',
  [ClubTaskStatus.Good]: 'finishedMissonGrayUnlikeIcon',
  [ClubTaskStatus.OverTime]: 'finishedMissonGrayUnlikeIcon',
  [ClubTaskStatus.Bad]: 'finishedMissonUnlikeIcon',
};

/**
 * The buttons below an answer to a club's task or game. All members can like it, any number of times. Those
 * who run the club, or the member who started the game, can reject it once, but not after liking it.
 */
export const ClubTaskReviewFooter = observer((props: Props) => {
  const { taskOwnerStatus, clubTaskSubmit, operateClubTask } = props;
  const { status = ClubTaskStatus.NoComment, praise_users = [] } = clubTaskSubmit;
  const isForMe = taskOwnerStatus === TaskOwnerStatus.SubmitToMe;
  if (!isForMe && taskOwnerStatus !== TaskOwnerStatus.SubmitToOther) return null;

  const own = praise_users.find(({ userId }) => isMe(userId));
  return (
    <View style={styles.row}>
      {isForMe && verdicts[status] && (
        <>
          <Tap
            rest={1000}
            label={translate('dislike')}
            disabled={status !== ClubTaskStatus.NoComment}
            onPress={() => operateClubTask('reject')}
            style={styles.reject}
          >
            <Picture name={verdicts[status]} width={15 * W} />
          </Tap>
          <View style={styles.divider} />
        </>
      )}
      <Tap onPress={() => operateClubTask('like')} style={styles.like}>
        <LikeitemComponent num={Math.max(0, Number(own?.num) || 0)} />
      </Tap>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { ...row, height: 40 * W },
  reject: { height: '100%', paddingHorizontal: 20 * W, justifyContent: 'center' },
  divider: { width: 1, height: 20, backgroundColor: 'rgba(229,229,229,0.5)' },
  like: { ...centred, flex: 1, height: '100%' },
});
