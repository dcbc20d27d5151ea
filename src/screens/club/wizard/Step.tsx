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

/** A new club goes through the steps one after the other; of a club that exists, one step changes one thing. */
export interface StepProps {
  route: { params: { type: 'create' } | { type: 'update'; clubId: string } };
}

interface Props extends Pick<ScreenProps, 'question'> {
  /** Where the step stands among the four; none for one that changes a club. */
  number?: number;
  title: TextKey;
  tip?: TextKey;
  help?: boolean;
  disabled?: boolean;
  /** What "next" may cost money for. */
  pays?: { kind: string };
  onNext: () => void;
  children: ReactNode;
}

const steps = 4;

/** A new club is the next room after the member's own entrance, and looks like it. */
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
