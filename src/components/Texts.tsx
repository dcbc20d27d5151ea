import { observer } from 'mobx-react-lite';
import { Text, type TextProps } from 'react-native';
import type { TextKey } from '../i18n/keys';
import { translate } from '../i18n/translate';

/**
 * The text of a key. It follows the language by itself, also inside a component that doesn't observe
 * anything.
 */
export const TranslateText = observer(({ tKey, children, ...rest }: TextProps & { tKey: TextKey }) => (
  <Text {...rest}>
    {translate(tKey)}
    {children}
  </Text>
));
