import { Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Countdown } from '../../../components/controls/Countdown';
import { safeObserver } from '../../../components/ErrorBoundary';
import { FileType } from '../../../core/enums';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { ClubTaskInfo } from '../../../models/club/ClubTask';
import { oneLine } from '../../../utils/text/text';
import { cardStyles } from './cardStyles';
import { hoursLeft } from './timeLeft';

interface Props {
  info: ClubTaskInfo;
  onSubmit: () => void;
  onClose: () => void;
}

const kinds: Record<number, TextKey | undefined> = { [FileType.Image]: 'photo', [FileType.Video]: 'video' };

/**
 * The club's daily task. Members who have to answer the task get a button for that; others can close the
 * card.
 */
export const ClubTaskCard = safeObserver(
  ({ info: { task, complation_status }, onSubmit, onClose }: Props) => {
    const kind = kinds[task.content_type];
    const asks = complation_status === 0;
    return (
      <View style={cardStyles.box}>
        <View style={cardStyles.column}>
          <Text numberOfLines={1} style={cardStyles.heading}>
            {`${translate('dailyMission')}  `}
            <Countdown until={task.end_at * 1000} style={cardStyles.quiet}>
              {hoursLeft}
            </Countdown>
          </Text>
          <Text numberOfLines={2} style={cardStyles.body}>
            {kind && `[ ${translate(kind)} ] `}
            {oneLine(task.content)}
          </Text>
        </View>
        <Button
          small
          rest={1000}
          text={translate(asks ? 'refer' : 'close')}
          onPress={asks ? onSubmit : onClose}
        />
      </View>
    );
  },
);
