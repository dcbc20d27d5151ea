import type { TextProps } from 'react-native';
import { Countdown } from '../../components/controls/Countdown';
import { translate } from '../../i18n/translate';
import { minutesText } from '../../utils/time/durations';

interface Props extends Pick<TextProps, 'style'> {
  /** The service's time, in milliseconds. */
  until: number;
  onEnd?: () => void;
}

/** How long a questionnaire stays open, in minutes and seconds: an hour reads 60:00. */
export const CountdownText = (props: Props) => (
  <Countdown {...props}>{(left) => translate('questionRemainTimes') + minutesText(left)}</Countdown>
);
