import type { TextProps } from 'react-native';
import { Countdown } from '../../components/controls/Countdown';
import { translate } from '../../i18n/translate';
import { minutesText } from '../../utils/time/durations';

interface Props extends Pick<TextProps, 'style'> {
  /** The end of the countdown, in the service's time in milliseconds. */
  until: number;
  onEnd?: () => void;
}

/** The time left to answer a questionnaire, in minutes and seconds: an hour is shown as 60:00. */
export const CountdownText = (props: Props) => (
  <Countdown {...props}>{(left) => translate('questionRemainTimes') + minutesText(left)}</Countdown>
);
