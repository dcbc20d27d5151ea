import type { ReactNode } from 'react';
import { Button } from '../../components/Button';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { RegistrationPage } from '../registration/RegistrationPage';
import { fields } from './fields';

interface Props {
  title?: TextKey;
  children: ReactNode;
  /** Without it the step goes on by itself. */
  onNext?: () => void;
  ready?: boolean;
}

/** One step on the way to a new password. */
export const Step = ({ title, children, onNext, ready = true }: Props) => (
  <RegistrationPage back title={title && translate(title)}>
    {children}
    {onNext && (
      <Button dark text={translate('next')} disabled={!ready} onPress={onNext} style={fields.next} />
    )}
  </RegistrationPage>
);
