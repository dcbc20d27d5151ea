import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { colors, W } from '../../../../components/theme';
import { translate } from '../../../../i18n/translate';
import type { ChatContentType } from '../../../../models/chat/enums';
import type { ClubTaskSubmit } from '../../../../models/club/ClubTask';
import { ClubTaskStatus, TaskOwnerStatus } from '../../../../models/club/enums';
import { isMe } from '../../../../services/user/isMe';
import { oneLine } from '../../../../utils/text/text';
import { EventSummary } from '../../message/ChatItemEventComponent';
import type { ItemProps, Position } from '../../message/item';
import { Earned, ReviewedCard } from './ClubTaskAnswer';

function ownerOf({ submit_id, pid }: ClubTaskSubmit, position: Position): TaskOwnerStatus {
  if (!submit_id || !pid) return TaskOwnerStatus.NoSubmitId;
  if (position === 'right') return TaskOwnerStatus.ISubmit;
  const isForMe = isMe(pid);
  return isForMe ? TaskOwnerStatus.SubmitToMe : TaskOwnerStatus.SubmitToOther;
}

const dare = 1;

function labelOf({ status, adventure_game }: ClubTaskSubmit, position: Position): string {
  if (position === 'right' && status === ClubTaskStatus.Bad) return translate('advTaskRejectedText');
  if (!adventure_game) return '';
  return translate(Number(adventure_game.adventure_type) === dare ? 'bigAdventure3' : 'truthGame3');
}

interface Props extends Pick<ItemProps<ChatContentType.Video>, 'chatMsg' | 'position' | 'on'> {
  submit: ClubTaskSubmit;
  thumb: ReactNode;
  onPress: () => void;
}

/** A video that answers a truth-or-dare card. */
export const AdventureCard = observer(({ chatMsg, submit, position, on, thumb, onPress }: Props) => {
  const label = labelOf(submit, position);
  return (
    <ReviewedCard
      chatMsg={chatMsg}
      on={on}
      submit={submit}
      owner={ownerOf(submit, position)}
      onPress={onPress}
      onVerdict={(verdict) =>
        verdict === 'like' ? on.praiseClubAdvTask?.(chatMsg) : on.rejectClubAdvTask?.(chatMsg)
      }
    >
      <EventSummary
        picture={thumb}
        title={
          <>
            {!!label && <Text style={styles.label}>{`[${label}] `}</Text>}
            {translate('myAdventureVideo')}
          </>
        }
        more={
          <>
            <Text numberOfLines={3} style={styles.card}>
              {oneLine(submit.adventure_game?.content)}
            </Text>
            <Earned diamonds={submit.praise_diamonds} />
          </>
        }
      />
    </ReviewedCard>
  );
});

const styles = StyleSheet.create({
  label: { color: colors.goldInk },
  card: { marginTop: 4 * W, fontSize: 14 * W, lineHeight: 19 * W, color: colors.words },
});
