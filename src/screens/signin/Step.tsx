import type { ReactNode } from 'react';
import { Button } from '../../components/Button';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { RegistrationPage } from '../registration/RegistrationPage';
import { fieldStyles } from './fieldStyles';

interface Props {
  title?: TextKey;
  children: ReactNode;
  /** Handler of the "next" button. Without it there is no button: the step continues by itself. */
  onNext?: () => void;
  ready?: boolean;
}

/** The page frame of the steps that reset a password. */
export const Step = ({ title, children, onNext, ready = true }: Props) => (
  <RegistrationPage back title={title && translate(title)}>
    {children}
    {onNext && (
      <Button dark text={translate('next')} disabled={!ready} onPress={onNext} style={fieldStyles.next} />
    )}
  </RegistrationPage>
);
