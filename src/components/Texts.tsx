import { observer } from 'mobx-react-lite';
import { Text, type TextProps } from 'react-native';
import { format } from '../i18n/format';
import type { TextKey } from '../i18n/keys';
import { translate } from '../i18n/translate';

/** The text of a key. It follows the language by itself, also inside a component that doesn't observe anything. */
export const TranslateText = observer(({ tKey, children, ...rest }: TextProps & { tKey: TextKey }) => (
  <Text {...rest}>
    {translate(tKey)}
    {children}
  </Text>
));

/** The same for a sentence with places for several keys: "${0}, ${1}". */
export const ComplexTranslateText = observer(
  ({ content, tKeyList, children, ...rest }: TextProps & { content: string; tKeyList: TextKey[] }) => (
    <Text {...rest}>
      {format(content, Object.fromEntries(tKeyList.map((key, at) => [at, translate(key)])))}
      {children}
    </Text>
  ),
);
