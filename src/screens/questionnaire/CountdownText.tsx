import type { TextProps } from 'react-native';
import { Countdown } from '../../components/controls/Countdown';
import { translate } from '../../i18n/translate';

interface Props extends Pick<TextProps, 'style'> {
  /** The service's time, in milliseconds. */
  until: number;
  onEnd?: () => void;
}

const two = (value: number) => String(value).padStart(2, '0');

/** How long a questionnaire stays open, in minutes and seconds: an hour reads 60:00. */
export const CountdownText = (props: Props) => (
  <Countdown {...props}>
    {(left) => `${translate('questionRemainTimes')}${two(Math.floor(left / 60))}:${two(left % 60)}`}
  </Countdown>
);
