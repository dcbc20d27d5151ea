import { observer } from 'mobx-react-lite';
import { Text, type TextProps } from 'react-native';
import type { TextKey } from '../i18n/keys';
import { translate } from '../i18n/translate';

/**
 * Renders the text of a key. It changes with the language, also inside a component that isn't an `observer`.
 */
export const TranslateText = observer(({ tKey, children, ...rest }: TextProps & { tKey: TextKey }) => (
  <Text {...rest}>
    {translate(tKey)}
    {children}
  </Text>
));
