import { Switch as PhoneSwitch, type SwitchProps } from 'react-native';
import { colors } from '../theme';

/** On or off. Name it by the text beside it. */
export const Switch = ({ label, ...rest }: SwitchProps & { label: string }) => (
  <PhoneSwitch
    aria-label={label}
    trackColor={{ true: colors.gold, false: colors.silver }}
    thumbColor={colors.white}
    {...{ activeThumbColor: colors.white }}
    {...rest}
  />
);
