import { Text, View } from 'react-native';
import { Countdown } from '../../../components/controls/Countdown';
import { guarded } from '../../../components/Guarded';
import { FileType } from '../../../core/enums';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { ClubTaskInfo } from '../../../models/club/ClubTask';
import { oneLine } from '../../../utils/text/text';
import { CardBox, CardButton, cardText } from './CardBox';
import { hoursLeft } from './timeLeft';

interface Props {
  info: ClubTaskInfo;
  onSubmit: () => void;
  onClose: () => void;
}

const kinds: Record<number, TextKey | undefined> = { [FileType.Image]: 'photo', [FileType.Video]: 'video' };

/** The day's task: members must answer it, others may put it away. */
export const ClubTaskCard = guarded(({ info: { task, complation_status }, onSubmit, onClose }: Props) => {
  const kind = kinds[Number(task.content_type)];
  const asks = Number(complation_status) === 0;
  return (
    <CardBox>
      <View style={cardText.column}>
        <Text numberOfLines={1} style={cardText.heading}>
          {`${translate('dailyMission')}  `}
          <Countdown until={task.end_at * 1000} style={cardText.quiet}>
            {hoursLeft}
          </Countdown>
        </Text>
        <Text numberOfLines={2} style={cardText.body}>
          {kind && `[ ${translate(kind)} ] `}
          {oneLine(task.content)}
        </Text>
      </View>
      <CardButton text={translate(asks ? 'refer' : 'close')} onPress={asks ? onSubmit : onClose} />
    </CardBox>
  );
});
