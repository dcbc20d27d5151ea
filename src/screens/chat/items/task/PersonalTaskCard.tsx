import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture, type PictureName } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { colors, hairline, row, W } from '../../../../components/theme';
import { Flag } from '../../../../core/enums';
import type { TextKey } from '../../../../i18n/keys';
import { translate } from '../../../../i18n/translate';
import type { ChatContentType } from '../../../../models/chat/enums';
import type { PersonalTaskSubmit } from '../../../../models/club/ClubTask';
import { ChatItemEventComponent, EventSummary } from '../../message/ChatItemEventComponent';
import type { ItemProps } from '../../message/item';

type Item = ItemProps<ChatContentType.Image | ChatContentType.Video>;
interface Props extends Pick<Item, 'chatMsg' | 'position' | 'on'> {
  submit: PersonalTaskSubmit;
  thumb: ReactNode;
  onPress: () => void;
}
type Verdict = 'none' | 'liked' | 'rejected';

/** The buttons below an answer to a personal task, as the member who set the task sees them. */
const asked: Record<Verdict, [icon: PictureName, text: TextKey]> = {
  none: ['fiinishedMissonlikeIcon', 'likeClick'],
  liked: ['fiinishedMissonlikedIcon', 'likedStr'],
  rejected: ['finishedMissonUnlikedIcon', 'unlikedStr'],
};

/** The icons below an answer to a personal task, as the member who gave the answer sees them. */
const answered: Record<Verdict, [reject: PictureName, like: PictureName]> = {
  none: ['finishedMissonGrayUnlikeIcon', 'fiinishedMissonGraylikeIcon'],
  liked: ['finishedMissonGrayUnlikeIcon', 'fiinishedMissonlikedIcon'],
  rejected: ['finishedMissonUnlikedIcon', 'fiinishedMissonGraylikeIcon'],
};

/**
 * A picture or video that answers a personal task. Only the member who set the task can like it, once, and
 * pays the reward.
 */
export const PersonalTaskCard = observer(({ chatMsg, submit, position, on, thumb, onPress }: Props) => {
  const { context, isLike, isReject } = submit;
  const verdict = isLike === Flag.yes ? 'liked' : isReject === Flag.yes ? 'rejected' : 'none';
  const [icon, text] = asked[verdict];
  const said = (
    <View style={styles.half}>
      <Picture name={icon} width={15} />
      <Text style={[styles.text, verdict !== 'none' && styles.decided]}>{translate(text)}</Text>
    </View>
  );
  const canLike = position === 'left' && verdict === 'none';
  return (
    <ChatItemEventComponent
      onPress={onPress}
      onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}
      controls={
        canLike && (
          <Tap rest={1000} onPress={() => on.praiseP2PTask?.(chatMsg)} style={styles.foot}>
            {said}
          </Tap>
        )
      }
      footer={
        canLike ? undefined : (
          <View style={styles.foot}>
            {position === 'left'
              ? said
              : answered[verdict].map((name, at) => (
                  <View key={name} style={[styles.half, at > 0 && styles.divided]}>
                    <Picture name={name} width={15} />
                  </View>
                ))}
          </View>
        )
      }
    >
      <EventSummary
        picture={thumb}
        title={context}
        tip={<Text style={styles.decided}>{translate('submittedTask')}</Text>}
      />
    </ChatItemEventComponent>
  );
});

const styles = StyleSheet.create({
  foot: { ...row, height: 40 * W },
  half: { ...row, flex: 1, justifyContent: 'center', columnGap: 8 },
  divided: { borderLeftWidth: hairline, borderLeftColor: colors.line },
  text: { fontSize: 13 * W, color: colors.words },
  decided: { color: colors.goldInk },
});
