import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { translationApi } from '../../../api/translationApi';
import { Spinner } from '../../../components/Spinner';
import { colors, hairline, row, type, W } from '../../../components/theme';
import { translate } from '../../../i18n/translate';
import { clipboard } from '../../../platform/clipboard';
import { type WallAction, WallActionWrap } from './WallActionWrap';

type Status = 'initial' | 'translating' | 'translated' | 'error';

interface Translation {
  isShown: boolean;
  status: Status;
  text: string;
  show(): void;
  hide(): void;
}

/** The translation of one text. It is requested once, and kept while the text is on the screen. */
export function useTranslation(context: string): Translation {
  const [isShown, setIsShown] = useState(false);
  const [{ status, text }, setState] = useState<{ status: Status; text: string }>({
    status: 'initial',
    text: '',
  });
  return {
    isShown,
    status,
    text,
    hide: () => setIsShown(false),
    async show() {
      setIsShown(true);
      if (status === 'translating' || status === 'translated') return;
      setState({ status: 'translating', text: '' });
      try {
        setState({ status: 'translated', text: await translationApi.translate(context) });
      } catch {
        setState({ status: 'error', text: '' });
      }
    },
  };
}

const copy = (text: string): WallAction => ({
  text: translate('copy'),
  run: () => void (text && clipboard.write(text).catch(() => {})),
});

/** The menu for a text of any member: copy and translate. */
export const wordActions = (context: string, { isShown, show, hide }: Translation): WallAction[] => [
  copy(context),
  isShown ? { text: translate('translateHide'), run: hide } : { text: translate('translate'), run: show },
];

interface Props {
  translation: Translation;
  textStyle: StyleProp<TextStyle>;
}

/** The translation of a post, which is shown below the original text. */
export function WallTranslationView({ translation, textStyle }: Props) {
  const { isShown, status, text, show, hide } = translation;
  if (!isShown) return null;
  const menu = () => {
    const hiding = { text: translate('translateHide'), run: hide };
    if (status === 'translated') return [copy(text), hiding];
    return status === 'error' ? [hiding, { text: translate('translateRetry'), run: show }] : [];
  };
  return (
    <WallActionWrap menu={menu}>
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text style={styles.label}>{translate('corvidaTranslate')}</Text>
      </View>
      <View aria-live="polite" style={styles.words}>
        {status === 'translating' && <Spinner picture="translateLoading" size={19 * W} turn={5000} />}
        <Text style={[textStyle, styles.text, status === 'error' && styles.failed]}>
          {
            {
              initial: '',
              translating: translate('translating'),
              error: translate('translateFail'),
              translated: text,
            }[status]
          }
        </Text>
      </View>
    </WallActionWrap>
  );
}

const styles = StyleSheet.create({
  divider: { ...row, columnGap: 8 * W, marginVertical: 4 * W },
  line: { flex: 1, borderTopWidth: hairline, borderTopColor: 'rgba(128,128,128,0.5)' },
  label: { fontSize: type.tiny, color: colors.nightSoftWords },
  words: { ...row, columnGap: 6 * W },
  text: { flexShrink: 1 },
  failed: { color: colors.danger },
});
