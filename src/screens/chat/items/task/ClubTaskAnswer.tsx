import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../../components/Picture';
import { colors, row, type, W } from '../../../../components/theme';
import { createStores } from '../../../../core/registry';
import type { TextKey } from '../../../../i18n/keys';
import { thousands } from '../../../../i18n/thousands';
import { translate } from '../../../../i18n/translate';
import { type ChatContentType, ChatStatus } from '../../../../models/chat/enums';
import type { ClubTaskSubmit } from '../../../../models/club/ClubTask';
import { ClubMemberType, ClubTaskStatus, TaskOwnerStatus } from '../../../../models/club/enums';
import { ChatItemEventComponent, EventSummary } from '../../message/ChatItemEventComponent';
import type { ItemProps } from '../../message/item';
import { ClubTaskReviewFooter } from './ClubTaskReviewFooter';
import { PraiseUsersLine } from './PraiseUsersLine';

type Item = ItemProps<ChatContentType.Image | ChatContentType.Video>;

interface CardProps extends Pick<Item, 'chatMsg' | 'on'> {
  submit: ClubTaskSubmit;
  owner: TaskOwnerStatus;
  onPress: () => void;
  onVerdict: (verdict: 'reject' | 'like') => void;
  children: ReactNode;
}

/** The card of an answer to a club's task or game, with its likes and the buttons to like or reject it. */
export const ReviewedCard = ({ chatMsg, on, submit, owner, onPress, onVerdict, children }: CardProps) => (
  <View>
    <ChatItemEventComponent
      onPress={onPress}
      onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}
      controls={
        <ClubTaskReviewFooter taskOwnerStatus={owner} clubTaskSubmit={submit} operateClubTask={onVerdict} />
      }
    >
      {children}
    </ChatItemEventComponent>
    <PraiseUsersLine userArr={submit.praise_users} clickCb={(userId) => on.gotoHomeDetail?.(userId)} />
  </View>
);

/** The diamonds that an answer to a club's task has earned by likes. */
export const Earned = ({ diamonds = 0 }: { diamonds?: number }) =>
  diamonds > 0 ? (
    <View style={styles.earned}>
      <Picture name="icon_diamonds" width={12 * W} />
      <Text style={styles.diamonds}>{thousands(diamonds)}</Text>
    </View>
  ) : null;

function ownerOf({ chatMsg, position }: Pick<Item, 'chatMsg' | 'position'>, submit: ClubTaskSubmit) {
  if (!submit.submit_id) return TaskOwnerStatus.NoSubmitId;
  if (position === 'right') return TaskOwnerStatus.ISubmit;
  const { selfStore } = createStores();
  const role = selfStore.getMemberTypeInClub(chatMsg.target, selfStore.userInfo!.id);
  return role === ClubMemberType.Normal ? TaskOwnerStatus.SubmitToOther : TaskOwnerStatus.SubmitToMe;
}

const onItsWay: { [Status in ChatStatus]?: TextKey } = {
  [ChatStatus.Loading]: 'sending',
  [ChatStatus.Fail]: 'notSent',
};

function progress({ chatMsg, position }: Pick<Item, 'chatMsg' | 'position'>, submit: ClubTaskSubmit) {
  const delivery = onItsWay[chatMsg.status!];
  if (delivery) return translate(delivery);
  if (position === 'left' || submit.status !== ClubTaskStatus.Bad) return translate('submittedTask');
  const { refuseUserId } = submit;
  const { selfStore } = createStores();
  const byOwner =
    !refuseUserId || selfStore.getMemberTypeInClub(chatMsg.target, refuseUserId) === ClubMemberType.Owner;
  return translate(byOwner ? 'taskHasBeenRejected' : 'taskHasBeenRejectedBySec');
}

interface Props extends Pick<Item, 'chatMsg' | 'position' | 'on'> {
  submit: ClubTaskSubmit;
  thumb: ReactNode;
  onPress: () => void;
}

/** An answer to the club's task of the day. */
export const ClubTaskAnswer = observer(({ chatMsg, submit, position, on, thumb, onPress }: Props) => {
  return (
    <ReviewedCard
      chatMsg={chatMsg}
      on={on}
      submit={submit}
      owner={ownerOf({ chatMsg, position }, submit)}
      onPress={onPress}
      onVerdict={(verdict) =>
        verdict === 'like' ? on.praiseClubTask?.(chatMsg) : on.rejectClubTask?.(chatMsg)
      }
    >
      <EventSummary
        picture={thumb}
        title={translate('myClubMission')}
        tip={progress({ chatMsg, position }, submit)}
        more={<Earned diamonds={submit.praise_diamonds} />}
      />
    </ReviewedCard>
  );
});

const styles = StyleSheet.create({
  earned: { ...row, marginTop: 4, columnGap: 4 * W },
  diamonds: { fontSize: type.fine, color: colors.goldInk },
});
