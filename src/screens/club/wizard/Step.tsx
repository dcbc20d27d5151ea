import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Heading } from '../../../components/Heading';
import { Screen, type ScreenProps } from '../../../components/screen/Screen';
import { W, wideEdge } from '../../../components/theme';
import { ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { payButton } from '../../../services/spending/checking';
import { hyphenateService } from '../../../services/support/hyphenateService';

interface Props extends Pick<ScreenProps, 'question'> {
  /** The number of the page among the steps of creating a club. */
  number?: number;
  title: TextKey;
  tip?: TextKey;
  help?: boolean;
  disabled?: boolean;
  /**
   * The purchase that the page's button starts. The button is disabled while an earlier payment of this kind
   * is being checked.
   */
  pays?: { kind: string };
  onNext: () => void;
  children: ReactNode;
}

const steps = 4;

/** The page frame for all steps of creating a club. It has the same look as the registration pages. */
export const Step = observer((props: Props) => {
  const { number, title, tip, help = true, disabled, pays, question, onNext, children } = props;
  const next = translate(number === steps ? 'stepEnd' : 'createClubButton');
  const text = number ? `${next} ${number}/${steps}` : translate('save');
  return (
    <Screen
      dark
      backdrop="worldWallBg"
      question={question}
      right={help ? { text: translate('justHelp'), onPress: () => hyphenateService.present() } : null}
      form={{ contentContainerStyle: styles.page }}
    >
      <Heading text={translate(title).trim()} tip={tip && translate(tip)} edge={0} dark />
      <View style={styles.content}>{children}</View>
      <Button
        dark
        {...(pays ? payButton(pays, text, disabled) : { text, disabled })}
        onPress={() => {
          ui.hideKeyboard();
          return onNext();
        }}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingTop: 16 * W, paddingHorizontal: wideEdge, paddingBottom: 32 * W },
  content: { marginTop: 12 * W, marginBottom: 40 * W },
});
